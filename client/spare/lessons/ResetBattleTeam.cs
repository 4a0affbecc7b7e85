namespace Corvel.Tutorial;

/// <summary>Makes these heroes the team, each by its strongest copy.</summary>
public sealed class ResetBattleTeam : PlayerStep
{
    protected override IEnumerable<IModelCommand> CreateCommands()
    {
        InventoryItem[] team = [.. ToIds(Param1).Select(id => Player.MainInventory.Entries.Where(entry => entry.DefinitionId == id).MaxBy(hero => hero.Level)).OfType<InventoryItem>()];
        return [new ModifyBattleTeamCommand(team, Player, Player.TeamSelection.GetBattleTeam(BattleTeamKeys.StoryModeKey))];
    }
}
