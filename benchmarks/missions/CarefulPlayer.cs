namespace Corvel.Benchmarks;

/// <summary>
/// Looks before each move: tries every swap, every power and every target up to the foes' answer and one usual turn more, in
/// which lasting effects show, and makes the move that leaves the team best off. Which gems will fall is unknown, so each try
/// meets others.
/// </summary>
/// <param name="begin">Begins the same battle each time: the moves made so far lead to the same place.</param>
sealed class CarefulPlayer(Func<MissionBattle> begin, BattleLevelInstance level)
{
    const int Tries = 4;

    /// <summary>Powers that may hit many gems are first tried once on each.</summary>
    const int TargetsLookedAt = 3;

    /// <summary>What a full charge adds to a hero's attack, and how much of the next bites counts already.</summary>
    const double PowerInHand = 0.8, NextBites = 0.25;

    const double LeastLeft = 0.1, Victory = 20;

    readonly List<Action<MissionBattle>> moves = [];

    public MissionBattle Play()
    {
        var battle = begin();
        while (!battle.Model.HasBattleEnded)
        {
            var move = Choose(battle);
            move(battle);
            moves.Add(move);
        }
        return battle;
    }

    Action<MissionBattle> Choose(MissionBattle battle)
    {
        var swaps = FindSwaps(battle).Select(swap => (Move: swap, Worth: Try(swap))).OrderByDescending(swap => swap.Worth).ToList();
        var (best, worth) = swaps[0];
        foreach (var power in FindPowers(battle))
        {
            foreach (var (move, _) in power.Select(move => (Move: move, Worth: Imagine(Then(move, swaps[0].Move), 0))).OrderByDescending(move => move.Worth).Take(TargetsLookedAt).ToList())
            {
                var after = Try(Then(move, swaps[0].Move));
                if (after <= worth) continue;
                (best, worth) = (move, after);
            }
        }
        return best;
    }

    static IEnumerable<Action<MissionBattle>> FindSwaps(MissionBattle battle) =>
        new AllowedPermutationsResolver(battle.Model.GemGrid.Grid, onlyFirst: false, null).AllowedPermutations
            .Select(swap => (Action<MissionBattle>)(copy => copy.SwapGems(swap.Tile, swap.Pair)));

    /// <summary>For each hero who is ready, one move for each target.</summary>
    static IEnumerable<IEnumerable<Action<MissionBattle>>> FindPowers(MissionBattle battle) =>
        battle.Model.BattleTeam.Models.Index().Where(hero => hero.Item is { IsAlive: true, IsFullMana: true })
            .Select(hero => FindTargets(battle.Model, hero.Item).Select(target => (Action<MissionBattle>)(copy => copy.UseCharacterAbility(null!, hero.Index, target))));

    static IEnumerable<ManualTargetSelection> FindTargets(IReadWriteBattleModel battle, CharacterBattleModel hero) =>
        ManualTargetSelectionHelper.GetActivatedAbilityTargetSelector(hero, battle.AbilityRegistry).ManualSelectorType() switch
        {
            ManualSelectorType.Gem => ManualTargetSelectionHelper.GetValidGridTargetsForManualActivatedAbility(hero, battle.AbilityRegistry)
                .Select(cell => new ManualTargetSelection(cell)),
            ManualSelectorType.Enemy => ManualTargetSelectionHelper.GetValidEnemyTargetsForManualActivatedAbility(hero, battle.AbilityRegistry)
                .Select(foe => new ManualTargetSelection(battle.EnemyGrid.EnemyIndexFromId(foe.LocalId))),
            _ => [default],
        };

    /// <summary>A power does not end the turn: a swap follows it, another one where the first has gone.</summary>
    static Action<MissionBattle> Then(Action<MissionBattle> power, Action<MissionBattle> swap) => battle =>
    {
        power(battle);
        if (battle.Model.HasBattleEnded) return;
        var turn = battle.Turns;
        swap(battle);
        if (battle.Turns > turn || battle.Model.HasBattleEnded) return;
        battle.SwapAsUsual();
    };

    double Try(Action<MissionBattle> move) => Enumerable.Range(0, Tries).Average(chance => Imagine(move, chance));

    double Imagine(Action<MissionBattle> move, int chance)
    {
        var battle = begin();
        foreach (var made in moves) made(battle);
        battle.ChangeLuck((moves.Count * Tries) + chance);
        move(battle);
        if (!battle.Model.HasBattleEnded) battle.SwapAsUsual();
        return Judge(battle);
    }

    /// <summary>How much longer the team would stand than its foes, as a logarithm.</summary>
    double Judge(MissionBattle battle)
    {
        if (battle.Model.HasBattleEnded) return battle.IsWon ? Victory : -Victory;
        var (health, attack, bites) = (0.0, 0.0, 0.0);
        foreach (var hero in battle.Model.BattleTeam.Models)
        {
            if (!hero.IsAlive) continue;
            health += (double)hero.CurrentHealth;
            attack += (double)hero.Attack * (1 + (PowerInHand * hero.CurrentMana / hero.MaxMana));
        }
        var (foesHealth, foesAttack) = (0.0, 1.0);
        foreach (var foe in battle.Model.EnemyGrid.Models)
        {
            if (!foe.IsAlive) continue;
            foesHealth += (double)foe.CurrentHealth * GetWeight(foe.Objective);
            if (!foe.CanAttack) continue;
            foesAttack += (double)foe.Attack;
            bites += (double)foe.Attack / foe.ActionTimer;
        }
        var foes = foesHealth * foesAttack;
        foreach (var wave in level.EnemyWaves.Skip(battle.Model.EnemyGrid.CurrentWaveIndex + 1))
            foes += wave.Sum(foe => (double)foe.MaxHealth * GetWeight(foe.Objective)) * wave.Sum(foe => (double)foe.MaxAttack);
        return Math.Log(Math.Max(health - (NextBites * bites), health * LeastLeft) * attack / (foes + 1));
    }

    /// <summary>The others are gone with the last who has to be beaten.</summary>
    static double GetWeight(bool isObjective) => isObjective ? 1 : 0.3;
}
