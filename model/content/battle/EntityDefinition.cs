namespace Corvel.Model.Ged;

/// <summary>The stats with which a character or an enemy enters a battle.</summary>
public readonly struct EntityDefinition : IValidData, IEquatable<EntityDefinition>
{
    public EntityDefinition(
        string? id,
        int level,
        Rarity rarity,
        FactionColor faction,
        FixedPoint maxHealth,
        FixedPoint attack,
        FixedPoint criticalChance,
        FixedPoint criticalMultiplier,
        int maxMana,
        IEnumerable<string>? tags)
    {
        Id = id!;
        Level = level;
        Rarity = rarity;
        Faction = faction;
        MaxHealth = maxHealth;
        Attack = attack;
        CriticalChance = criticalChance;
        CriticalMultiplier = criticalMultiplier;
        MaxMana = maxMana;
        Tags = tags ?? [];
        ThrowIfInvalid();
    }

    public EntityDefinition(ICharacterItem character)
        : this(
            character.DefinitionId, character.Level, character.Rarity, character.Faction, character.MaxHealth,
            character.MaxAttack, character.CriticalChance, character.CriticalMultiplier, character.MaxMana, character.Tags)
    {
    }

    public EntityDefinition(EnemyInstanceDefinition enemy)
        : this(
            enemy.DefinitionId, enemy.Level, enemy.Rarity, enemy.Faction, enemy.MaxHealth,
            enemy.MaxAttack, enemy.CriticalChance, enemy.CriticalMultiplier, enemy.MaxMana, enemy.Tags)
    {
    }

    public string Id { get; }

    public int Level { get; }

    public Rarity Rarity { get; }

    public FactionColor Faction { get; }

    public FixedPoint MaxHealth { get; }

    public FixedPoint Attack { get; }

    public FixedPoint CriticalChance { get; }

    public FixedPoint CriticalMultiplier { get; }

    public int MaxMana { get; }

    public IEnumerable<string> Tags { get; }

    public void ThrowIfInvalid()
    {
        try
        {
            ThrowIfInvalid("");
        }
        catch (ArgumentException)
        {
            ThrowIfInvalid(ToString());
            throw;
        }
    }

    /// <summary>Level, rarity, attack and tags do not count.</summary>
    public bool Equals(EntityDefinition other) =>
        (Id, Faction, MaxHealth, CriticalChance, CriticalMultiplier, MaxMana)
            == (other.Id, other.Faction, other.MaxHealth, other.CriticalChance, other.CriticalMultiplier, other.MaxMana);

    public override bool Equals(object? obj) => obj is EntityDefinition other && Equals(other);

    public override int GetHashCode() =>
        HashCode.Combine(Id, Faction, MaxHealth, CriticalChance, CriticalMultiplier, MaxMana);

    public override string ToString() =>
        $"Id {Id}, Level {Level}, Faction {Faction}, MaxHealth {MaxHealth}, Attack {Attack}, "
        + $"Crit Chance {CriticalChance}, Crit Multiplier {CriticalMultiplier}, MaxMana {MaxMana}";

    public static bool operator ==(EntityDefinition left, EntityDefinition right) => left.Equals(right);

    public static bool operator !=(EntityDefinition left, EntityDefinition right) => !left.Equals(right);

    /// <summary>Every fighter of a battle is checked, so its stats are put into words only for an error.</summary>
    void ThrowIfInvalid(string stats)
    {
        Id.ThrowIfNullOrEmpty(nameof(Id), stats);
        Level.ThrowIfNotPositive(nameof(Level), stats);
        Rarity.ThrowIfNotDefined(nameof(Rarity), stats);
        Faction.ThrowIfNotDefined(nameof(Faction), stats);
        MaxHealth.ThrowIfNotPositive(nameof(MaxHealth), stats);
        Attack.ThrowIfNotPositive(nameof(Attack), stats);
        CriticalChance.ThrowIfNegative(nameof(CriticalChance), stats);
        CriticalMultiplier.ThrowIfNegative(nameof(CriticalMultiplier), stats);
        MaxMana.ThrowIfNegative(nameof(MaxMana), stats);
    }
}
