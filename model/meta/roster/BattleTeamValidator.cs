namespace Corvel.Model.Characters;

/// <summary>Decides whether characters may form a battle team: not too many, nobody twice, and all of them the player's.</summary>
public sealed class BattleTeamValidator(ICharacterItem[] _battleTeam, PlayerModel _playerModel)
{
    /// <summary>Fails with the first rule that is broken.</summary>
    public void Validate()
    {
        _battleTeam.ThrowIfNullOrEmpty(nameof(_battleTeam));
        _playerModel.ThrowIfNull(nameof(_playerModel));
        if (_battleTeam.Length > BattleTeamSelectionModel.MaxBattleTeamSize)
            throw new ArgumentException(
                $"Battle team must consist of max {BattleTeamSelectionModel.MaxBattleTeamSize} characters.", nameof(_battleTeam));

        var known = new HashSet<long>();
        if (_battleTeam.FirstOrDefault(character => !known.Add(character.RefId)) is { } twice)
            throw new ArgumentException(
                $"Duplicate items found ({twice.DefinitionId}, ref id {twice.RefId}", nameof(_battleTeam));
        if (_battleTeam.ContainsDuplicates())
            throw new ArgumentException(
                $"Duplicate Characters not allowed. Found {string.Join(',', _battleTeam.Select(character => character.DefinitionId))} in {nameof(_battleTeam)}");

        foreach (var character in _battleTeam)
            ThrowIfNotOwned(character);
    }

    void ThrowIfNotOwned(ICharacterItem character)
    {
        switch (character.Scope)
        {
            case InventoryItemScope.Global:
                _playerModel.MainInventory.GetCharacterByRefId(character.RefId);
                break;
            case InventoryItemScope.Portal:
                _playerModel.Portal.ThrowIfNull(nameof(_playerModel.Portal));
                _playerModel.Portal.AcquiredCharacters.GetCharacterByRefId(character.RefId);
                break;
            case InventoryItemScope.Adventure:
                _playerModel.AdventureModel.ThrowIfNull(nameof(_playerModel.AdventureModel));
                if (_playerModel.AdventureModel.GetCurrentCampaignAllyInventory().Characters.All(ally => ally.RefId != character.RefId))
                    throw new InvalidOperationException($"Couldn't find ally with ref id {character.RefId}.");
                break;
            default:
                throw new InvalidOperationException($"Unknown scope {character.Scope}");
        }
    }
}
