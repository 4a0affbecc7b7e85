namespace Corvel.Model.Adventure.Commands;

/// <summary>The mission of an adventure battle is named after campaign, node and mission definition, joined by "|".</summary>
public static class InitializeAdventureBattleCommand
{
    public static (string CampaignDefinitionId, string NodeId) ParseAdventureCurrentMissionId(string missionId)
    {
        var parts = missionId.Split('|');
        return (parts[0], parts[1]);
    }
}
