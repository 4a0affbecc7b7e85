/*
 * Pairs a cell with a gem; validity rests on the cell alone, whatever the gem's colour.
 */
namespace Corvel.Model;

/// <summary>A gem at a cell.</summary>
public readonly record struct GridGem(GridIndex GridIndex, Gem Gem)
{
    public static readonly GridGem InvalidGridGem = new(GridIndex.InvalidGridIndex, new Gem(FactionColor.R));

    public bool IsValid => GridIndex.IsValid;

    public override string ToString() => $"({GridIndex}:{Gem})";
}
