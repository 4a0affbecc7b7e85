namespace Corvel.Model.Battle.Characters;

/// <summary>The health and mana with which characters enter a battle, as fractions of the maximum.</summary>
public interface INormalizedCharacterStatsProvider
{
    FixedPoint GetNormalizedCharacterHealthByRefId(long refId);

    FixedPoint GetNormalizedCharacterManaByRefId(long refId);
}
