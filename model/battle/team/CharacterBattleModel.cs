namespace Corvel.Model.Battle.Characters;

/// <summary>One character of the player's team in battle.</summary>
public sealed class CharacterBattleModel : EntityModel, INormalizedCharacterStatsModel, ICloneable, IAnalyzable
{
    static readonly FixedPoint Smallest = FixedPoint.CreateWithInternalValue(1);

    readonly List<string> _equipmentIds = [];
    readonly List<int> _equipmentLevels = [];
    CharacterBattleModelAnalytics? _characterAnalytics;

    public CharacterBattleModel(ICharacterItem character) : base(DefineEntity(character))
    {
        IsBrenmoorHeroCharacter = character.IsOnBrenmoorHero;
        RefId = character.RefId;
        foreach (var item in character.EquippedItems)
        {
            _equipmentIds.Add(item.DefinitionId);
            _equipmentLevels.Add(item.Level);
        }
    }

    /// <summary>The id of the character item from which this fighter was built.</summary>
    public long RefId { get; set; }

    public IReadOnlyList<string> EquipmentIds => _equipmentIds;

    public IReadOnlyList<int> EquipmentLevels => _equipmentLevels;

    public bool IsBrenmoorHeroCharacter { get; }

    /// <summary>Above 0 while the character lives, so that no wound carried to the next battle is taken for its death.</summary>
    public FixedPoint GetNormalizedHealth() => IsAlive ? FixedPoint.Max(CurrentHealth / MaxHealth, Smallest) : 0;

    public FixedPoint GetNormalizedMana() => new FixedPoint(CurrentMana) / new FixedPoint(MaxMana);

    public void InitializeHealthAndMana(FixedPoint healthPercentage, FixedPoint manaPercentage)
    {
        ThrowIfNoLivingFraction(healthPercentage, nameof(healthPercentage));
        if (manaPercentage < 0 || manaPercentage > 1)
            throw new ArgumentException("Value must be >= 0 and <= 1", nameof(manaPercentage));
        CurrentHealth = PartOfMaxHealth(healthPercentage);
        CurrentMana = (int)(MaxMana * manaPercentage);
    }

    public RaiseCharacterReceipt DoRaiseCharacter(FixedPoint resultingHealthNormalized)
    {
        if (IsAlive) throw new InvalidOperationException("Character is not dead");
        ThrowIfNoLivingFraction(resultingHealthNormalized, nameof(resultingHealthNormalized));
        CurrentHealth = PartOfMaxHealth(resultingHealthNormalized);
        return new RaiseCharacterReceipt(LocalId);
    }

    /// <summary>A shallow copy: lists, effects and filters are those of the original.</summary>
    public object Clone() => MemberwiseClone();

    public IEmitsRecords GetAnalyticsView() => _characterAnalytics ??= new CharacterBattleModelAnalytics(this);

    public void DeleteAnalyticsView()
    {
        _characterAnalytics?.SetExpired();
        _characterAnalytics = null;
    }

    internal static void ThrowIfNoLivingFraction(FixedPoint fraction, string paramName)
    {
        if (fraction <= 0 || fraction > 1) throw new ArgumentException("Value must be > 0 and <= 1", paramName);
    }

    static EntityDefinition DefineEntity(ICharacterItem character)
    {
        character.ThrowIfNull(nameof(character));
        return new EntityDefinition(character);
    }

    /// <summary>At least something: the smallest fractions would round to death.</summary>
    FixedPoint PartOfMaxHealth(FixedPoint fraction) => FixedPoint.Max(MaxHealth * fraction, Smallest);
}
