namespace Corvel.Model.Battle.Match3;

/// <summary>The gem board as abilities see it.</summary>
public interface IAbilityTargetableGemGrid
{
    /// <summary>The board itself, not a copy.</summary>
    IReadWriteGridModel<Gem> Grid { get; }

    /// <summary>Turns the gem into one that carries abilities; false when it carries some already.</summary>
    bool TryCreateAndRegisterGemAbilityOwner(GridIndex gridIndex, string gemDefinitionId, out Gem createdGem);

    /// <summary>The gem that carries this owner, also after a cascade took it off the board, until its owner is unregistered.</summary>
    GridGem FindGemWithAbilityOwnerLocalId(string gemAbilityOwnerLocalId);

    /// <summary>How many special gems of each kind were made in this battle; a copy.</summary>
    IReadOnlyDictionary<string, int> TotalSpecialGems { get; }

    /// <summary>Counts a gem that was just empowered or cracked.</summary>
    void UpdateTotalSpecialGems(Gem gem);

    /// <summary>What the battle's matches are worth to tasks and achievements.</summary>
    List<GameEventEntry> GetGemMatchEventEntries(GameplayMode gameMode);
}
