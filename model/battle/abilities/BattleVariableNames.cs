namespace Corvel.Model.Battle.Ability;

using System.Collections.Concurrent;
using System.Globalization;
using Corvel.Model.Battle.Ability.TemporaryEffects;

/// <summary>
/// The names under which rules see one fighter or gem, such as "Source.IsAlive". They are made once for each format,
/// since every hit of a battle sets them again.
/// </summary>
sealed class BattleVariableNames
{
    const string BareNames = "{0}";

    static readonly ConcurrentDictionary<string, BattleVariableNames> s_byFormat = [];

    readonly string format;

    public readonly string LocalId;
    public readonly string Faction;
    public readonly string IsAlive;
    public readonly string IsDistracting;
    public readonly string IsHiding;
    public readonly string MaxHealth;
    public readonly string CurrentHealth;
    public readonly string CurrentAttack;
    public readonly string CriticalChance;
    public readonly string CriticalMultiplier;
    public readonly string CanHaveMana;
    public readonly string MaxMana;
    public readonly string CurrentMana;
    public readonly string HasTag;

    /// <summary>One name for each kind of temporary effect, in the order of their numbers.</summary>
    public readonly string[] HasTemporaryEffect;
    public readonly string[] LastTemporaryEffectChanged;
    public readonly string TemporaryEffectCount;
    public readonly string PositiveTemporaryEffectCount;
    public readonly string NegativeTemporaryEffectCount;
    public readonly string HasLastTemporaryEffectChanged;

    public readonly string IsCharacter;
    public readonly string IsEnemy;
    public readonly string IsGem;
    public readonly string NotNull;

    public readonly string IsActivated;
    public readonly string IsEmpowered;
    public readonly string IsCracked;
    public readonly string IsAbilityOwner;

    BattleVariableNames(string format)
    {
        this.format = format;
        LocalId = Name(nameof(LocalId));
        Faction = Name(nameof(Faction));
        IsAlive = Name(nameof(IsAlive));
        IsDistracting = Name(nameof(IsDistracting));
        IsHiding = Name(nameof(IsHiding));
        MaxHealth = Name(nameof(MaxHealth));
        CurrentHealth = Name(nameof(CurrentHealth));
        CurrentAttack = Name(nameof(CurrentAttack));
        CriticalChance = Name(nameof(CriticalChance));
        CriticalMultiplier = Name(nameof(CriticalMultiplier));
        CanHaveMana = Name(nameof(CanHaveMana));
        MaxMana = Name(nameof(MaxMana));
        CurrentMana = Name(nameof(CurrentMana));
        HasTag = Name(nameof(HasTag));

        var effects = Enum.GetNames<TemporaryEffectId>();
        HasTemporaryEffect = Array.ConvertAll(effects, effect => Name($"{nameof(HasTemporaryEffect)}.{effect}"));
        LastTemporaryEffectChanged = Array.ConvertAll(effects, effect => Name($"{nameof(LastTemporaryEffectChanged)}.{effect}"));
        TemporaryEffectCount = Name(nameof(TemporaryEffectCount));
        PositiveTemporaryEffectCount = Name(nameof(PositiveTemporaryEffectCount));
        NegativeTemporaryEffectCount = Name(nameof(NegativeTemporaryEffectCount));
        HasLastTemporaryEffectChanged = Name(nameof(HasLastTemporaryEffectChanged));

        IsCharacter = Name(nameof(IsCharacter));
        IsEnemy = Name(nameof(IsEnemy));
        IsGem = Name(nameof(IsGem));
        NotNull = Name(nameof(NotNull));

        IsActivated = Name(nameof(IsActivated));
        IsEmpowered = Name(nameof(IsEmpowered));
        IsCracked = Name(nameof(IsCracked));
        IsAbilityOwner = Name(nameof(IsAbilityOwner));
    }

    /// <summary>Without a format the names stand bare.</summary>
    public static BattleVariableNames For(string? format) =>
        s_byFormat.GetOrAdd(string.IsNullOrEmpty(format) ? BareNames : format, static text => new BattleVariableNames(text));

    string Name(string baseName) => string.Format(CultureInfo.InvariantCulture, format, baseName);
}
