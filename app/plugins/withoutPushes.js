// An Apple team that isn't paid for can't sign an app that asks for pushes, as expo-notifications makes it do.
const { withEntitlementsPlist } = require('expo/config-plugins');

module.exports = (config) =>
  withEntitlementsPlist(config, (project) => {
    delete project.modResults['aps-environment'];
    return project;
  });
