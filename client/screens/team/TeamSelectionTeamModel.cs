namespace Corvel.UI.TeamSelection;

/// <summary>The team as it is being put together. The player's own team changes only with the last word.</summary>
public sealed class TeamSelectionTeamModel(List<InventoryItem> selectedTeam, ICharacterLevelResolver characterLevelResolver, int enemyAvgLevel, bool showDuplicatesMessage) : IViewModel
{
    public const int MaxTeamSize = TeamUpdateResult.MaxTeamSize;

    /// <summary>In the order in which they were chosen.</summary>
    public List<InventoryItem> SelectedTeam { get; } = selectedTeam;

    /// <summary>The members, then a gap for everybody who is missing.</summary>
    public IEnumerable<InventoryItem?> Places => SelectedTeam.Concat(Enumerable.Repeat<InventoryItem?>(null, Math.Max(0, MaxTeamSize - SelectedTeam.Count)));

    public ICharacterLevelResolver CharacterLevelResolver { get; } = characterLevelResolver;

    public int EnemyAvgLevel { get; } = enemyAvgLevel;

    /// <summary>Somebody stood in the team twice and was sent home.</summary>
    public bool ShowDuplicatesMessage { get; private set; } = showDuplicatesMessage;

    public bool IsEmpty => SelectedTeam.Count == 0;

    public long TeamAvgLevel => CharacterLevelResolver.GetTeamAvgLevel(SelectedTeam);

    public IEnumerable<FactionViewModel> UniqueTeamColors => SelectedTeam.Select(member => member.Faction).Distinct().Select(color => new FactionViewModel(color, false));

    public void OnAcceptDuplicatesRemovedMessage(AcceptDuplicatesRemovedClientCommand command) => ShowDuplicatesMessage = false;

    public void ChooseAll(IEnumerable<InventoryItem> team)
    {
        SelectedTeam.Clear();
        SelectedTeam.AddRange(team);
    }

    public bool HasNamesake(InventoryItem character) => new TeamUpdateResult(character, SelectedTeam).ContainsInstanceOfHero(character.DefinitionId);

    /// <summary>Adds the character, or sends it home if it is in the team.</summary>
    public UpdateResult Touch(InventoryItem character)
    {
        var result = new TeamUpdateResult(character, SelectedTeam).GetResult();
        if (result == UpdateResult.CharacterAdded) SelectedTeam.Add(character);
        else if (result == UpdateResult.CharacterRemoved) SelectedTeam.Remove(character);
        return result;
    }
}

/// <summary>The strongest shall go.</summary>
public sealed class ChooseBestTeamClientCommand : IClientCommand;

/// <summary>The team is complete: to the battle.</summary>
public sealed class FinalizeTeamClientCommand : IClientCommand;

public sealed class AcceptDuplicatesRemovedClientCommand : IClientCommand;
