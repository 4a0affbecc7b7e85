namespace Corvel.UI.Missions;

/// <summary>Nobody opens the shop or the settings over the results of a battle.</summary>
public sealed class MissionResultsCommandFilter : IClientCommandFilter
{
    public IClientCommand? FilterClientCommand(IClientCommand? command) => command is OpenDoorClientCommand { To: "Settings" } or OpenShopClientCommand ? null : command;
}
