namespace Corvel.Model.Battle.Characters;

using Corvel.Model.Battle.Entity;
using Orlend.Sdk.Math;
using Orlend.Sdk.ModelFramework;

/// <summary>One character of the player's team in battle.</summary>
public abstract class CharacterBattleModel : EntityModel, INormalizedCharacterStatsModel, ICloneable, IAnalyzable
{
    /// <summary>The id of the character item from which this fighter was built.</summary>
    public abstract long RefId { get; set; }

    public abstract IReadOnlyList<string> EquipmentIds { get; }

    public abstract IReadOnlyList<int> EquipmentLevels { get; }

    public abstract bool IsBrenmoorHeroCharacter { get; }

    public abstract FixedPoint GetNormalizedHealth();

    public abstract FixedPoint GetNormalizedMana();

    public abstract void InitializeHealthAndMana(FixedPoint healthPercentage, FixedPoint manaPercentage);

    public abstract RaiseCharacterReceipt DoRaiseCharacter(FixedPoint resultingHealthNormalized);

    public abstract object Clone();

    public abstract IEmitsRecords GetAnalyticsView();

    public abstract void DeleteAnalyticsView();
}
