/*
 * Chooses and carries out the player's actions in a battle. NextMove first looks for a usable
 * ability and otherwise swaps gems: FindBestSwap lists the possible swaps, works out what each
 * column and colour is worth, scores each swap and keeps the best. The connector then performs the
 * action, with events raised before and after it. The board fields are filled by FindBestSwap and
 * reused between searches, so scoring, CreatePermutation and DescribeMoves depend on it having run
 * first.
 */
namespace Corvel.Model.Battle.Auto;

using System.Text;

/// <summary>
/// Plays for the player, one action at a time: an ability that is ready, else the swap that promises most. It draws from a
/// generator of its own, so that its choices leave the battle's chance alone.
/// </summary>
public sealed class AutoBattler
{
    readonly IReadWriteBattleModel _battleModel;
    readonly IAutoBattleConnector _connector;
    readonly IRandomModel _random;
    readonly ILoggingService _logger;
    readonly AutoBattlerSettings _settings;

    /// <summary>What it knows of the board on which it looks for a swap.</summary>
    readonly List<(GridIndex Tile, GridIndex Pair)> _moves = [];
    /// <summary>
    /// Kept as a field so that a search does not create a new delegate for its log entry.
    /// </summary>
    readonly LogEntryDelegate _describeMoves;
    /// <summary>
    /// Null until the first search, and may be the battle's own grid instead of a copy.
    /// </summary>
    GridModel<Gem> _grid = null!;
    EnemyBattleModel?[] _front = [];
    /// <summary>
    /// Worth of one matched gem by its column on the gem board, filled by ScoreColumns.
    /// </summary>
    int[] _hitScores = [];
    /// <summary>
    /// Bit mask from GetTeamColors, with the faction's number as the bit position.
    /// </summary>
    int _teamColors;
    /// <summary>
    /// Index into _moves of the chosen swap; DescribeMoves relies on its list having the same
    /// order.
    /// </summary>
    int _best;

    /// <param name="settings">All zero for the defaults.</param>
    public AutoBattler(
        IReadWriteBattleModel battleModel,
        IAutoBattleConnector connector,
        IRandomModel random,
        ILoggingService logger,
        AutoBattlerSettings settings)
    {
        battleModel.ThrowIfNull(nameof(battleModel));
        connector.ThrowIfNull(nameof(connector));
        random.ThrowIfNull(nameof(random));
        logger.ThrowIfNull(nameof(logger));
        _battleModel = battleModel;
        _connector = connector;
        _random = random;
        _logger = logger;
        _settings = settings == default ? AutoBattlerSettings.Default : settings;
        _describeMoves = DescribeMoves;
    }

    /// <summary>The swaps made.</summary>
    public int Moves { get; private set; }

    /// <summary>The abilities used.</summary>
    public int Abilities { get; private set; }

    /// <summary>The swaps that matched four gems or more at once.</summary>
    public int MultiMatches { get; private set; }

    public event Action<Permutation>? OnBeforeSwap;

    public event Action<SwapGemsHistory?>? OnAfterSwap;

    public event Action<CharacterBattleModel>? OnBeforeAbilityUse;

    public event Action<CharacterBattleModel>? OnAfterAbilityUse;

    /// <summary>Acts once; false when the battle is over.</summary>
    public bool NextMove()
    {
        if (_battleModel.HasBattleEnded) return false;
        // Swap returns true or throws, so false from here can only mean that the battle has ended.
        return UseAbility() || Swap();
    }

    /// <summary>Uses the first ability that is ready. Healing waits until somebody is hurt.</summary>
    public bool UseAbility()
    {
        var characters = _battleModel.BattleTeam.Models;
        // Worked out once before the loop, as it depends on the whole team and not on the
        // character being looked at.
        var isHealNeeded = IsHealNeeded(characters);
        for (var i = 0; i < characters.Count; i++)
        {
            // Target selection comes last because it is given the random generator; characters
            // that fail an earlier test do not reach it.
            var character = characters[i];
            if (!character.IsAlive || !character.IsFullMana || (!isHealNeeded && IsHealingEffect(character))
                || !TrySelectAbilityTarget(character, out var target))
            {
                continue;
            }
            OnBeforeAbilityUse?.Invoke(character);
            _connector.UseCharacterAbility(character, i, target);
            // Counted before the event, so that its handlers see the new total.
            Abilities++;
            LogAbility(character);
            OnAfterAbilityUse?.Invoke(character);
            return true;
        }
        return false;
    }

    public bool Swap()
    {
        var (tile, pair) = FindBestSwap();
        // The permutation is built before the connector acts, because _grid may be the live board,
        // which the swap changes.
        OnBeforeSwap?.Invoke(CreatePermutation(tile, pair));
        var turn = _connector.SwapGems(tile, pair);
        Moves++;
        OnAfterSwap?.Invoke(turn);
        return true;
    }

    /// <summary>
    /// True if any effect in any group of the activated slot heals, not just the first one. A
    /// character without a registered activated ability gives false and so is not held back.
    /// </summary>
    public bool IsHealingEffect(CharacterBattleModel model)
    {
        if (_battleModel.AbilityRegistry.GetRegisteredReceipt(model) is not { } abilities
            || !abilities.TryGetValue(SlotId.Activated, out var activated))
        {
            return false;
        }
        foreach (var group in activated.EffectGroups)
        {
            foreach (var effect in group.EffectDefinitions)
            {
                if (effect.EffectId == EffectId.Healing) return true;
            }
        }
        return false;
    }

    public bool TrySelectAbilityTarget(CharacterBattleModel character, out ManualTargetSelection target) =>
        ManualTargetSelectionHelper.TryGetRandomTargetForManualActivatedAbility(
            character, _battleModel.AbilityRegistry, _battleModel.EnemyGrid, _random, out target);

    public Permutation FindBestMove()
    {
        var (tile, pair) = FindBestSwap();
        return CreatePermutation(tile, pair);
    }

    /// <summary>The enemy that stands closest to the gems in each column of the enemy board.</summary>
    public EnemyBattleModel?[] ProjectEnemyGridToRow()
    {
        ProjectEnemyGridTo(ref _front);
        // Hands out a copy, because _front is overwritten by the next projection.
        return [.. _front];
    }

    /// <summary>What the special gems of the match are worth, by the first effect of their reaction.</summary>
    public void GetAbilityOwnerScores(
        MatchMetadata matchMetadata, out int offensiveScore, out int offensiveScoreHit, out int defensiveScore)
    {
        var scores = default(OwnerScores);
        // Without ability owners the scores stay at zero and the gems need not be gone through.
        if (matchMetadata.TotalAbilityOwnerGemInMatch > 0)
        {
            foreach (ref readonly var entry in matchMetadata.MatchedGems.Entries)
            {
                if (entry.Value.GemAbilityOwner is { } owner) scores += Score(owner);
            }
        }
        (offensiveScore, offensiveScoreHit, defensiveScore) = scores;
    }

    (GridIndex Tile, GridIndex Pair) FindBestSwap()
    {
        // A grid of the expected type is used directly and only another kind is copied, so nothing
        // here may write to _grid.
        _grid = _battleModel.GemGrid.Grid as GridModel<Gem> ?? _battleModel.GemGrid.Grid.CopyGrid();
        _moves.Clear();
        var colors = new GemColors(_grid, stackalloc ulong[GemColors.BufferSize]);
        AllowedPermutationsResolver.FindSwaps(_grid, colors, onlyFirst: false, _moves);
        // A running battle is expected to offer a swap; without this check, indexing _moves below
        // would fail less clearly.
        if (_moves.Count == 0)
            throw new InvalidOperationException("No moves available even though battle is not ended");

        // Score reads both the team's colours and the column values, so they must be refreshed
        // before the loop.
        _teamColors = GetTeamColors();
        ScoreColumns();
        var bestScore = long.MinValue;
        for (var i = 0; i < _moves.Count; i++)
        {
            var score = Score(_moves[i], colors);
            // Only a strictly higher score replaces the best, so the first of several equal swaps
            // wins. Starting from long.MinValue lets a swap with a score of 0 or below be chosen
            // too.
            if (score <= bestScore) continue;
            _best = i;
            bestScore = score;
        }
        if (HasMultiMatch(_moves[_best], colors)) MultiMatches++;
        _logger.Info(_describeMoves);
        return _moves[_best];
    }

    Permutation CreatePermutation(GridIndex tile, GridIndex pair) => AllowedPermutationsResolver.CreatePermutation(
        _grid, new GemColors(_grid, stackalloc ulong[GemColors.BufferSize]), tile, pair);

    bool IsHealNeeded(IReadOnlyList<CharacterBattleModel> characters)
    {
        for (var i = 0; i < characters.Count; i++)
        {
            // The dead do not count as hurt. With a threshold of 0.5, 40 of 100 health asks for
            // healing, while exactly 50 does not.
            if (characters[i].IsAlive && characters[i].CurrentHealth / characters[i].MaxHealth < _settings.HealThreshold)
                return true;
        }
        return false;
    }

    /// <summary>The colours of the living characters, one bit each.</summary>
    int GetTeamColors()
    {
        var colors = 0;
        foreach (var character in _battleModel.BattleTeam.Models)
        {
            // Living characters of factions 0 and 2 give binary 101, which is 5; a second one of
            // the same faction changes nothing.
            if (character.IsAlive) colors |= 1 << (int)character.Faction;
        }
        return colors;
    }

    void ProjectEnemyGridTo(ref EnemyBattleModel?[] front)
    {
        var grid = _battleModel.EnemyGrid.BoundingBoxGrid;
        var enemies = _battleModel.EnemyGrid.Models;
        // Resize replaces the array only if the width changed, hence the ref. Otherwise it keeps
        // the old contents, which Clear must remove so that empty columns end up null.
        Array.Resize(ref front, grid.Columns);
        Array.Clear(front);
        Span<int> lowest = stackalloc int[grid.Columns];
        lowest.Fill(int.MinValue);
        for (var i = 0; i < grid.BoundingBoxes.Count; i++)
        {
            var box = grid.BoundingBoxes[i];
            for (var column = box.Min.Column; column <= box.Max.Column; column++)
            {
                // The box reaching the highest row number wins the column, and on a tie the
                // earlier one stays. Boxes and enemies are matched by index, so both lists must
                // have the same order.
                if (lowest[column] >= box.Max.Row) continue;
                lowest[column] = box.Max.Row;
                front[column] = enemies[i];
            }
        }
    }

    /// <summary>
    /// What a gem of each column is worth for the enemies that it flies at: those of the two columns that it faces. The sooner
    /// an enemy acts the more it counts, and those who never act count least.
    /// </summary>
    void ScoreColumns()
    {
        ProjectEnemyGridTo(ref _front);
        var enemies = _battleModel.EnemyGrid.Models;
        Array.Resize(ref _hitScores, _grid.Columns);
        for (var column = 0; column < _hitScores.Length; column++)
        {
            // Gem column 3 faces enemy columns 6 and 7, so the enemy board must have at least
            // twice as many columns as the gem board.
            var (left, right) = (_front[column * 2], _front[column * 2 + 1]);
            // A wide enemy that fills both columns is counted once.
            _hitScores[column] = Score(left) + (ReferenceEquals(right, left) ? 0 : Score(right));
        }

        int Score(EnemyBattleModel? enemy) =>
            enemy is null ? 0 : _settings.ScorePerHitTargetPriority * (1 + CountLongerTimers(enemies, enemy.ActionTimer));
    }

    /// <summary>How many different timers end after this one, which is 0 for those who never act.</summary>
    static int CountLongerTimers(IReadOnlyList<EnemyBattleModel> enemies, int timer)
    {
        if (timer == 0) return 0;
        // Starts at 1 so that even the longest timer ranks above an enemy that never acts. With
        // timers 1, 2, 2, 3 and 0, the results are 3, 2, 2, 1 and 0, and ScoreColumns multiplies
        // the priority by 4, 3, 3, 2 and 1.
        var count = 1;
        for (var i = 0; i < enemies.Count; i++)
        {
            // Enemies sharing a timer are counted once, through the first of them in the list.
            if (enemies[i].ActionTimer > timer && IsFirstWithItsTimer(enemies, i)) count++;
        }
        return count;
    }

    static bool IsFirstWithItsTimer(IReadOnlyList<EnemyBattleModel> enemies, int index)
    {
        for (var i = 0; i < index; i++)
        {
            if (enemies[i].ActionTimer == enemies[index].ActionTimer) return false;
        }
        return true;
    }

    /// <summary>
    /// Adds up the worth of each line that the swap would complete. A vertical run of four in a
    /// column worth 10 gives 40, then one ScorePerGemOverThree, then the mana score if a living
    /// character shares its colour, then whatever its special gems and ability owners add.
    /// </summary>
    long Score((GridIndex Tile, GridIndex Pair) move, GemColors colors)
    {
        var board = new BoardAfterSwap(_grid, move.Tile, move.Pair);
        Span<LineRun> runs = stackalloc LineRun[LineMatchCollector.MaxRunsOfSwap];
        var count = LineMatchCollector.FindRunsOfSwap(board, colors, runs);
        var score = 0L;
        foreach (var run in runs[..count])
        {
            var specialGems = 0;
            var abilityOwners = 0;
            for (var i = 0; i < run.Length; i++)
            {
                ref readonly var gem = ref board[run[i]];
                score += _hitScores[run[i].Column];
                // A gem that is both empowered and cracked counts as empowered only.
                specialGems += gem.IsEmpowered ? _settings.ScorePerEmpoweredGem : gem.IsCracked ? _settings.ScorePerCrackedGem : 0;
                abilityOwners += gem.IsAbilityOwner ? 1 : 0;
            }
            var (offensive, offensiveHit, defensive) = (0, 0, 0);
            // The match is built only when an owner is in the run, as nothing else here needs it.
            if (abilityOwners > 0)
            {
                GetAbilityOwnerScores(
                    LineMatchCollector.CreateMatch(board, run), out offensive, out offensiveHit, out defensive);
            }
            // The bonus for hits and length needs a positive total so far, so a lone run whose
            // gems face no enemy does not get it. The total includes earlier runs of the same
            // swap.
            if (score >= 1) score += offensiveHit + _settings.ScorePerGemOverThree * (run.Length - 3);
            // The shift binds before the &, so this tests the single bit of the run's colour.
            if ((_teamColors >> (int)board[run.Start].Faction & 1) != 0) score += _settings.ScoreIfManaGain;
            score += specialGems + _settings.ScorePerAbilityOwnerGem * abilityOwners + offensive + defensive;
        }
        return score;
    }

    /// <summary>
    /// Judges a gem's owner by the first effect in its Reactive1 slot. Arguments of a type not
    /// listed for the effect are worth nothing, and an effect without a case of its own is judged
    /// by what its first target selector aims at.
    /// </summary>
    OwnerScores Score(IBattleEntity gemAbilityOwner)
    {
        var effect = _battleModel.AbilityRegistry.GetFirstEffect(gemAbilityOwner, SlotId.Reactive1);
        return effect.EffectId switch
        {
            EffectId.Healing => OwnerScores.Defend(_settings.ScorePerHealingGem),
            EffectId.AddTemporaryEffect => effect.LastDeserializedArguments is AddTemporaryEffectDefinition added
                ? ScoreAdded(added.TemporaryEffectId)
                : default,
            EffectId.RemoveSpecificTemporaryEffect => effect.LastDeserializedArguments switch
            {
                RemoveSpecificTemporaryEffectDefinition removed when removed.TemporaryEffectId.IsPositiveEffect() =>
                    OwnerScores.Attack(_settings.ScorePerRemoveBuffGem, _settings.ScorePerRemoveBuffGemHit),
                RemoveSpecificTemporaryEffectDefinition => OwnerScores.Defend(_settings.ScorePerRemoveDebuffGem),
                _ => default,
            },
            EffectId.RemoveMultipleTemporaryEffects => effect.LastDeserializedArguments switch
            {
                RemoveMultipleTemporaryEffectsDefinition { SelectionCriteria: TemporaryEffectSelectionCriteria.Positive } removed =>
                    OwnerScores.Defend(removed.MaxNumberToRemove * _settings.ScorePerRemoveDebuffGem),
                RemoveMultipleTemporaryEffectsDefinition { SelectionCriteria: TemporaryEffectSelectionCriteria.Negative } removed =>
                    OwnerScores.Attack(
                        removed.MaxNumberToRemove * _settings.ScorePerRemoveBuffGem,
                        removed.MaxNumberToRemove * _settings.ScorePerRemoveBuffGemHit),
                _ => default,
            },
            EffectId.AlterActionTimer => OwnerScores.Attack(_settings.ScorePerDelayAttackGem, _settings.ScorePerDelayAttackGemHit),
            _ => _battleModel.AbilityRegistry.GetFirstTargetSelector(gemAbilityOwner, SlotId.Reactive1).ManualSelectorType() switch
            {
                ManualSelectorType.Gem => OwnerScores.Defend(_settings.DefaultScorePerEffectGem),
                ManualSelectorType.Enemy =>
                    OwnerScores.Attack(_settings.DefaultScorePerEffectGem, _settings.DefaultScorePerEffectGem),
                _ => default,
            },
        };
    }

    /// <summary>
    /// Harmful effects get an offensive score plus a part that counts only when the match can hit;
    /// an effect not listed here is taken as defensive.
    /// </summary>
    OwnerScores ScoreAdded(TemporaryEffectId effect) => effect switch
    {
        TemporaryEffectId.Vulnerability =>
            OwnerScores.Attack(_settings.ScorePerVulnerabilityGem, _settings.ScorePerVulnerabilityGemHit),
        TemporaryEffectId.Weakness => OwnerScores.Attack(_settings.ScorePerWeaknessGem, _settings.ScorePerWeaknessGemHit),
        TemporaryEffectId.Poison => OwnerScores.Attack(_settings.ScorePerPoisonGem, _settings.ScorePerPoisonGemHit),
        TemporaryEffectId.Distract => OwnerScores.Attack(_settings.ScorePerDistractGem, _settings.ScorePerDistractGemHit),
        TemporaryEffectId.Shield => OwnerScores.Defend(_settings.ScorePerShieldGem),
        TemporaryEffectId.Dodge => OwnerScores.Defend(_settings.ScorePerDodgeGem),
        TemporaryEffectId.Hide => OwnerScores.Defend(_settings.ScorePerHideGem),
        TemporaryEffectId.Thorns => OwnerScores.Defend(_settings.ScorePerThornsGem),
        _ => OwnerScores.Defend(_settings.DefaultScorePerAddTemporaryEffectGem),
    };

    /// <summary>
    /// Looks at each line by itself, so two crossing lines of three do not count although they hold
    /// five gems.
    /// </summary>
    bool HasMultiMatch((GridIndex Tile, GridIndex Pair) move, GemColors colors)
    {
        Span<LineRun> runs = stackalloc LineRun[LineMatchCollector.MaxRunsOfSwap];
        var count = LineMatchCollector.FindRunsOfSwap(new BoardAfterSwap(_grid, move.Tile, move.Pair), colors, runs);
        foreach (var run in runs[..count])
        {
            if (run.Length > 3) return true;
        }
        return false;
    }

    /// <summary>Logging stands apart from its callers, which would else make room for the text's parts even without a log.</summary>
    void LogAbility(CharacterBattleModel character) => _logger.Info(() => "Executed ability of " + character.Id);

    string DescribeMoves()
    {
        var colors = new GemColors(_grid, stackalloc ulong[GemColors.BufferSize]);
        var scored = new List<PermutationWithScore>(_moves.Count);
        // The search keeps only the best index, so the scores are worked out again here, when the
        // log asks for the text.
        foreach (var move in _moves)
            scored.Add(new(AllowedPermutationsResolver.CreatePermutation(_grid, colors, move.Tile, move.Pair), Score(move, colors)));
        return Describe(scored, scored[_best]);
    }

    static string Describe(List<PermutationWithScore> moves, PermutationWithScore best)
    {
        var text = new StringBuilder().AppendLine("Available moves:");
        foreach (var move in moves.Order())
        {
            // Compares references because sorting has moved the entries and another swap may have
            // the same score.
            var mark = ReferenceEquals(move, best) ? " (selected)" : "";
            text.AppendLine($"- {move.Permutation.Tile} -> {move.Permutation.Pair}, score {move.Score,4}{mark}");
        }
        return text.ToString();
    }

    /// <summary>Sorts the highest score first.</summary>
    public sealed class PermutationWithScore(Permutation permutation, long score) : IComparable<PermutationWithScore>
    {
        public Permutation Permutation { get; } = permutation;

        public long Score { get; } = score;

        /// <summary>
        /// The operands are reversed to sort downwards: 30 comes before 12. A null goes last.
        /// </summary>
        public int CompareTo(PermutationWithScore? other) => other is null ? -1 : other.Score.CompareTo(Score);
    }

    /// <summary>
    /// Keeps the three parts separate while owners are summed, because OffensiveHit is added to a
    /// swap's score under a condition and the other two are not.
    /// </summary>
    readonly record struct OwnerScores(int Offensive, int OffensiveHit, int Defensive)
    {
        public static OwnerScores Attack(int score, int scoreHit) => new(score, scoreHit, 0);

        public static OwnerScores Defend(int score) => new(0, 0, score);

        public static OwnerScores operator +(OwnerScores left, OwnerScores right) => new(
            left.Offensive + right.Offensive, left.OffensiveHit + right.OffensiveHit, left.Defensive + right.Defensive);
    }
}
