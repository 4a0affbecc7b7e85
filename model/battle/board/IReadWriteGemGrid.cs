namespace Corvel.Model.Battle.Match3;

/// <summary>The gem board as the turns drive it.</summary>
public interface IReadWriteGemGrid : IAbilityTargetableGemGrid
{
    /// <summary>Gems matched in this battle by colour; a copy.</summary>
    IReadOnlyDictionary<FactionColor, int> TotalMatches { get; }

    /// <summary>Exchanges two neighbours, whether that makes a match or not.</summary>
    void SwapGems(GridIndex tileIndex, GridIndex pairTileIndex);

    /// <summary>Finds the matches and marks their gems as removed; the default value when there are none.</summary>
    GemCascade DoNextCascade(int cascadeNumber, ILoggingService? logger);

    /// <summary>Closes the gaps and fills the board up again.</summary>
    GemGridShift DoPostCascadeTileShift(IRandomModel random, IReadOnlyList<GridIndex> removedGemIndices);

    void UnregisterRemovedGemAbilityOwners();

    /// <summary>Shuffles a board on which no swap makes a match; null when there was no need.</summary>
    List<TileShift<Gem>>? ShuffleIfNeeded(IRandomModel random, ILoggingService? logger);
}
