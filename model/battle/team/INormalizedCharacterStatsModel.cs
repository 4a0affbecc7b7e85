namespace Corvel.Model.Battle.Characters;

using Orlend.Sdk.Math;
using Orlend.Sdk.ModelFramework;

/// <summary>What modes with lasting wounds carry over from a battle, as fractions of the maximum.</summary>
public interface INormalizedCharacterStatsModel : IModel
{
    FixedPoint GetNormalizedHealth();

    FixedPoint GetNormalizedMana();
}
