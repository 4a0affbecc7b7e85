namespace Corvel.Model.Battle.Characters;

/// <summary>What modes with lasting wounds carry over from a battle, as fractions of the maximum.</summary>
public interface INormalizedCharacterStatsModel : IModel
{
    FixedPoint GetNormalizedHealth();

    FixedPoint GetNormalizedMana();
}
