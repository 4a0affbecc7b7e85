/*
 * Supplies the multipliers for damage, mana and enraged enemies. The constructor loads the
 * required settings and throws when one is missing, so such a gap shows before the first hit.
 * Match and cascade series look up further numbers on demand, and temporary effects are read when
 * first asked for. Several getters therefore write to caches, and an instance shared between
 * threads would need a lock. The enrage modifiers are calculated anew from both levels at each
 * call.
 */
namespace Corvel.Model.Battle.Common;

/// <summary>
/// Reads the tuning of battles from the configuration, once: content does not change while a battle runs, and the rules
/// ask for these numbers at every hit.
/// </summary>
public sealed class CombatMultiplierProvider : ICombatMultiplierProvider
{
    /// <summary>
    /// Team level at which the adjustment reaches the higher base. It is no cap: above 240 the
    /// adjustment goes on growing.
    /// </summary>
    const double EnragingDamagePlayerLevelBaseCeiling = 240.0;
    /// <summary>
    /// The configured exponent bases are added to this: an adjustment of 0.02 makes a base of 1.03.
    /// </summary>
    const double EnragingBaseDamageMultiplier = 1.01;

    /// <summary>
    /// The keys contain the names of the enum members, so renaming one changes the setting that is
    /// looked up. GetNames sorts by value, and GetFactionAdvantageMultiplier indexes by value,
    /// which fits as long as the values run from 0 without gaps.
    /// </summary>
    static readonly string[] Advantages = [.. Enum.GetNames<FactionAdvantage>().Select(relation => "K3V.FactionAdvantage." + relation)];
    /// <summary>
    /// Uses just the number of colours, not their names; index 0 belongs to the key ending in 1.
    /// </summary>
    static readonly string[] Contributions =
        [.. Enum.GetValues<FactionColor>().Select((_, index) => $"K3V.GemDamageContribution_Character_{index + 1}")];

    readonly IConfigProvider _config;
    readonly MultiplierSeries _cascades;
    readonly MultiplierSeries _verticalMatches;
    readonly MultiplierSeries _horizontalMatches;
    readonly MultiplierSeries _overlappingMatches;
    readonly FixedPoint[] _factionAdvantages;
    readonly FixedPoint[] _contributions;
    readonly int _characterManaPerGem;
    readonly int _characterManaPerMissedGem;
    readonly FixedPoint _missedGemManaMultiplier;
    readonly int _enemyManaPerTurn;
    readonly FixedPoint _empoweredGemDamageModifier;
    readonly FixedPoint _empoweredGemManaModifier;
    readonly FixedPoint _crackedGemDamageModifier;
    readonly FixedPoint _crackedGemManaModifier;
    readonly EnragingDamageSettings _outgoingDamage;
    readonly EnragingDamageSettings _incomingDamage;
    /// <summary>
    /// Spares building the key string at each call.
    /// </summary>
    readonly Dictionary<(TemporaryEffectId, string), string> _variableKeys = [];
    /// <summary>
    /// Null means not read yet. Indexed by the value of the id, so the ids have to run from 0
    /// without gaps.
    /// </summary>
    readonly FixedPoint?[] _temporaryEffectMultipliers = new FixedPoint?[Enum.GetValues<TemporaryEffectId>().Length];

    public CombatMultiplierProvider(IConfigProvider config)
    {
        config.ThrowIfNull(nameof(config));
        _config = config;
        _cascades = new(config, "K3V.CascadeMultiplier.", 1, "No cascade damage multipliers found in game data");
        // The number is the smallest match with a setting of its own: 4 gems in a line, 5 where
        // matches overlap. Smaller matches get 1 from GetMatchMultiplier.
        _verticalMatches = new(
            config, "K3V.VertMatchMultiplier.", 4, "No vertical multimatch damage multipliers found in game data");
        _horizontalMatches = new(
            config, "K3V.HorzMatchMultiplier.", 4, "No horizontal multimatch damage multipliers found in game data");
        _overlappingMatches = new(
            config, "K3V.OverlappingMatchMultiplier.", 5, "No Overlapping multimatch damage multipliers found in game data");
        _factionAdvantages = Array.ConvertAll(Advantages, key => Require<FixedPoint>(config, key));
        _contributions = Array.ConvertAll(Contributions, key => Require<FixedPoint>(config, key));

        var manaPerGem = Require<long>(config, "K3V.ManaConfig.CharacterManaPerGem");
        _missedGemManaMultiplier = Require<FixedPoint>(config, "K3V.ManaConfig.MissedGemManaMultiplier");
        // The setting is a long; unchecked makes a value beyond the range of int wrap instead of
        // throwing.
        _characterManaPerGem = unchecked((int)manaPerGem);
        // The setting is a bonus on top of 1: with 10 mana per gem and 0.5, a missed gem gives 10
        // * 1.5 = 15. It relies on the two fields assigned just above.
        _characterManaPerMissedGem = (int)(new FixedPoint(_characterManaPerGem) * (1 + _missedGemManaMultiplier));
        _enemyManaPerTurn = unchecked((int)Require<long>(config, "K3V.ManaConfig.EnemyManaPerTurn"));
        _empoweredGemDamageModifier = Require<FixedPoint>(config, "K3V.EmpoweredGemDamageModifier");
        _empoweredGemManaModifier = Require<FixedPoint>(config, "K3V.EmpoweredGemManaModifier");
        _crackedGemDamageModifier = Require<FixedPoint>(config, "K3V.CrackedGemDamageModifier");
        _crackedGemManaModifier = Require<FixedPoint>(config, "K3V.CrackedGemManaModifier");
        _outgoingDamage = new(config, "K3V.EnrageBattles.EnrageEnemyOutgoingDamage");
        _incomingDamage = new(config, "K3V.EnrageBattles.EnrageEnemyIncomingDamage");
    }

    public FixedPoint GetCascadeMultiplier(int cascadeNumber)
    {
        // Without this check the series would treat 0 as a number past its end and could answer
        // with the multiplier of its last cascade.
        if (cascadeNumber < 1)
        {
            throw new ArgumentException(
                $"{cascadeNumber}, cascade multipliers for cascade numbers below {1} are not supported");
        }
        return _cascades.Get(cascadeNumber);
    }

    public FixedPoint GetHorizontalMultimatchMultiplier(int numberOfGemsMatched) =>
        GetMatchMultiplier(_horizontalMatches, numberOfGemsMatched);

    public FixedPoint GetVerticalMultimatchMultiplier(int numberOfGemsMatched) =>
        GetMatchMultiplier(_verticalMatches, numberOfGemsMatched);

    public FixedPoint GetOverlappingMatchMultiplier(int numberOfGemsMatched) =>
        GetMatchMultiplier(_overlappingMatches, numberOfGemsMatched);

    /// <summary>
    /// The direction matters: the advantage is that of the source over the destination.
    /// </summary>
    public FixedPoint GetFactionAdvantageMultiplier(FactionColor damageSource, FactionColor damageDestination) =>
        GetFactionAdvantageMultiplier(damageSource.GetAdvantageAgainst(damageDestination));

    public FixedPoint GetFactionAdvantageMultiplier(FactionAdvantage relation) => _factionAdvantages[(int)relation];

    /// <summary>
    /// Read at the first request and then kept. These settings are not checked in the constructor,
    /// so a missing one does not show before an effect asks for it.
    /// </summary>
    public FixedPoint GetTemporaryEffectMultiplier(TemporaryEffectId tempEffectId) =>
        _temporaryEffectMultipliers[(int)tempEffectId]
            ??= _config.GetConfig<FixedPoint>($"K3V.TemporaryEffectMultiplier.{tempEffectId}");

    /// <summary>
    /// Only the key is cached. The value is read each time, as the type asked for may differ
    /// between calls.
    /// </summary>
    public T GetTemporaryEffectVariable<T>(TemporaryEffectId tempEffectId, string variableName)
    {
        if (!_variableKeys.TryGetValue((tempEffectId, variableName), out var key))
        {
            key = $"K3V.TemporaryEffectVariable.{tempEffectId}.{variableName}";
            _variableKeys.Add((tempEffectId, variableName), key);
        }
        return _config.GetConfig<T>(key);
    }

    public int GetCharacterManaPerGem() => _characterManaPerGem;

    public int GetCharacterManaPerMissedGem() => _characterManaPerMissedGem;

    public FixedPoint GetMissedGemManaMultiplier() => _missedGemManaMultiplier;

    public int GetEnemyManaPerTurn() => _enemyManaPerTurn;

    public FixedPoint GetSameFactionGemDamageContributionMultiplier(int index)
    {
        // As uint, a negative index becomes a huge number (-1 turns into 4294967295), so one
        // comparison covers both ends.
        if ((uint)index >= (uint)_contributions.Length)
        {
            throw new IndexOutOfRangeException(
                $"Invalid GemDamageContribution index {index}. Index should be 0 <= x < {_contributions.Length}");
        }
        return _contributions[index];
    }

    public FixedPoint GetEmpoweredGemDamageModifier() => _empoweredGemDamageModifier;

    public FixedPoint GetEmpoweredGemManaModifier() => _empoweredGemManaModifier;

    public FixedPoint GetCrackedGemDamageModifier() => _crackedGemDamageModifier;

    public FixedPoint GetCrackedGemManaModifier() => _crackedGemManaModifier;

    /// <summary>
    /// Rises with the enemy's lead. With team level 100, enemy level 110, offset 0 and base 1.03,
    /// growth is 1.03^10, about 1.344, and the result 110 * 1.344 / 100, about 1.48. An enemy far
    /// enough below the team would come out under 1 and is held at 1. The team level is a divisor
    /// and must not be 0.
    /// </summary>
    public FixedPoint GetEnragingEnemyOutgoingDamageModifier(int playerTeamLevel, int enemyLevel)
    {
        FixedPoint growth = Power(_outgoingDamage.GetBase(playerTeamLevel), enemyLevel - playerTeamLevel);
        return FixedPoint.Max(1, (enemyLevel - _outgoingDamage.LevelOffset) * growth / playerTeamLevel);
    }

    /// <summary>
    /// The exponent is the other way round here, because growth is the divisor. For team level 100,
    /// enemy level 110, offset 0 and base 1.03 growth is 110 / 1.344, about 81.9, and the result
    /// 100 / 81.9, about 1.22. The enemy level must not be 0, and the result is at least 1 here
    /// too.
    /// </summary>
    public FixedPoint GetEnragingEnemyIncomingDamageModifier(int playerTeamLevel, int enemyLevel)
    {
        FixedPoint growth = Power(_incomingDamage.GetBase(playerTeamLevel), playerTeamLevel - enemyLevel) * enemyLevel;
        return FixedPoint.Max(1, (playerTeamLevel - _incomingDamage.LevelOffset) / growth);
    }

    /// <summary>
    /// Grows from the lower base at the minimum level towards the higher one at level 240. Its mix of single and double
    /// precision is part of the rules.
    /// </summary>
    public static double GetEnragingEnemyPlayerLevelAdjustment(
        int playerTeamLevel, float minExponentBase, float maxExponentBase, float minTeamlevel)
    {
        // A float, since no double takes part yet; the next line widens it through the constant.
        // With a minimum level of 40 and bases of 0.01 and 0.03, level 140 gives 100 * 0.02 = 2,
        // then 2 / 200 + 0.01 = 0.02.
        var growth = (playerTeamLevel - minTeamlevel) * (maxExponentBase - minExponentBase);
        var adjustment = growth / (EnragingDamagePlayerLevelBaseCeiling - minTeamlevel) + minExponentBase;
        // Below the minimum level growth is negative, and the lower base applies instead.
        return System.Math.Max(adjustment, minExponentBase);
    }

    /// <summary>
    /// Separates matches too small for a bonus from invalid counts: 3 gems in a line give 1, while
    /// 0 throws.
    /// </summary>
    static FixedPoint GetMatchMultiplier(MultiplierSeries series, int numberOfGemsMatched)
    {
        if (numberOfGemsMatched < 1) throw new ArgumentException("Must be positive", nameof(numberOfGemsMatched));
        return numberOfGemsMatched < series.Lowest ? 1 : series.Get(numberOfGemsMatched);
    }

    /// <summary>Multiplies step by step, because the power function of the platform differs between machines.</summary>
    static double Power(double @base, int exponent)
    {
        // An exponent of 0 leaves 1, and a negative one gives the reciprocal: 1.03 to the power of
        // -2 is 1 / (1.03 * 1.03).
        var power = 1.0;
        for (var i = System.Math.Abs(exponent); i > 0; i--)
            power *= @base;
        return exponent < 0 ? 1 / power : power;
    }

    /// <summary>
    /// Names the missing key in the exception, so the setting to add can be read from the message.
    /// </summary>
    static T Require<T>(IConfigProvider config, string key) => config.TryFindConfig<T>(key, out var value)
        ? value
        : throw new InvalidOperationException($"Setting with key {key} missing from GED");

    /// <summary>Multipliers by number. Numbers without one of their own have that of the last before the first gap.</summary>
    sealed class MultiplierSeries
    {
        /// <summary>
        /// Kept for numbers that the constructor did not reach.
        /// </summary>
        readonly IConfigProvider _config;
        readonly string _key;
        readonly FixedPoint _last;
        readonly Dictionary<int, FixedPoint> _multipliers = [];

        public MultiplierSeries(IConfigProvider config, string key, int lowest, string missing)
        {
            _config = config;
            _key = key;
            Lowest = lowest;
            // Stops at the first number without a setting and leaves _last at the one before it.
            // With settings for 4, 5 and 7 it loads 4 and 5, and _last is that of 5.
            for (var number = lowest; config.TryFindConfig<FixedPoint>(key + number, out var multiplier); number++)
                _multipliers.Add(number, _last = multiplier);
            // The lowest number must have a setting, which also guarantees that _last holds a
            // configured value.
            if (_multipliers.Count == 0) throw new InvalidOperationException(missing);
        }

        public int Lowest { get; }

        public FixedPoint Get(int number)
        {
            if (!_multipliers.TryGetValue(number, out var multiplier))
            {
                // A number after the gap may still have its own setting: with 4, 5 and 7
                // configured, 6 gets the multiplier of 5, but 7 its own. Either answer is stored,
                // so the configuration is asked once per number.
                multiplier = _config.TryFindConfig<FixedPoint>(_key + number, out var own) ? own : _last;
                _multipliers.Add(number, multiplier);
            }
            return multiplier;
        }
    }

    /// <summary>How the damage of an enraged enemy depends on the levels of both sides.</summary>
    sealed class EnragingDamageSettings
    {
        readonly float _minLevel;
        readonly float _minExponentBase;
        readonly float _maxExponentBase;

        /// <summary>
        /// The second parameter is the common start of the four keys; outgoing and incoming damage
        /// have a set each.
        /// </summary>
        public EnragingDamageSettings(IConfigProvider config, string keys)
        {
            LevelOffset = Require<long>(config, keys + "LevelOffset");
            var minLevelKey = keys + "MinLevel";
            var minLevel = Require<long>(config, minLevelKey);
            minLevel.ThrowIfNegative(minLevelKey);
            _minLevel = minLevel;
            _minExponentBase = (float)Require<FixedPoint>(config, keys + "MinExponentBase");
            _maxExponentBase = (float)Require<FixedPoint>(config, keys + "MaxExponentBase");
        }

        public long LevelOffset { get; }

        /// <summary>
        /// The base of the power depends on the team's level alone; the enemy's level enters
        /// through the exponent in the two modifiers.
        /// </summary>
        public double GetBase(int playerTeamLevel) => EnragingBaseDamageMultiplier
            + GetEnragingEnemyPlayerLevelAdjustment(playerTeamLevel, _minExponentBase, _maxExponentBase, _minLevel);
    }
}
