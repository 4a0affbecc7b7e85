namespace Corvel.Benchmarks;

using System.Diagnostics;

/// <summary>Sends teams drawn by lot to every floor of the laboratory, a little weaker or stronger than its foes, and tells how many win.</summary>
static class FloorTable
{
    const int Battles = 100;
    const int TeamSize = 5;

    /// <summary>Levels that the heroes are ahead of their foes.</summary>
    static readonly int[] s_leads = [-8, -6, -4, -2, 0];

    /// <summary>Who leaves the heroes' powers alone sees here what a puzzle is about.</summary>
    const int GemsLead = -4;

    /// <summary>Up to here nobody has to be promoted.</summary>
    const int FirstHeroesLevel = 40;

    public static int Run(string[] args)
    {
        var started = Stopwatch.GetTimestamp();
        var arena = new Arena(ShippedContent.Load());
        var firstHeroes = new NewPlayer(arena).Team;
        Console.WriteLine($"floor                  foes turns longest  wins when heroes are {string.Join(" / ", s_leads.Select(lead => $"{lead:+0;-0;0}"))}, at {GemsLead} with gems alone, the heroes of the first day at 0");
        foreach (var floor in arena.Floors)
        {
            var foes = floor.EnemyLevelOffset + 1;
            var trials = s_leads.Select(lead => Trials.Play(Battles, seed => Prepare(arena, floor, foes + lead, seed).Play())).ToArray();
            var gems = Trials.Play(Battles, seed => Prepare(arena, floor, foes + GemsLead, seed).PlayWithGemsAlone());
            var first = foes > FirstHeroesLevel ? null : Trials.Play(Battles, seed => new MissionBattle(arena, arena.Prepare(floor), arena.CreateTeam(firstHeroes, foes), seed).Play());
            Console.WriteLine($"{floor.Id,-22}{foes,5}{trials[^2].MedianTurns,6}{trials.Max(trial => trial.LongestTurns),8}  {string.Concat(trials.Select(trial => $"{trial.Wins,5}"))}{gems.Wins,8}{first?.Wins,8}");
        }
        Console.WriteLine($"{Stopwatch.GetElapsedTime(started).TotalSeconds:F0} s");
        return 0;
    }

    static MissionBattle Prepare(Arena arena, LabFloorDefinition floor, int strength, int seed) => new(arena, arena.Prepare(floor), DrawTeam(arena, strength, seed), seed);

    static InventoryItem[] DrawTeam(Arena arena, int strength, int seed)
    {
        var upgrades = (ICharacterUpgradeProvider)arena.Heroes;
        var lastLevel = arena.Heroes.LevelDefinitions.Max(level => level.Level);
        var level = Math.Min(strength, lastLevel);
        var able = arena.Heroes.Definitions.Select(hero => hero.Id).Where(hero => upgrades.GetMaxLevel(upgrades.GetMaxRarity(hero)) >= level).ToArray();
        new Random(seed).Shuffle(able);
        var team = arena.CreateTeam(able[..TeamSize], 1);
        foreach (var hero in team)
        {
            while (upgrades.GetMaxLevel(hero.Rarity) < level) hero.RarityUp(upgrades);
            // Past the last level only promotion makes them stronger, each time by as much as a level and a half.
            for (var missing = strength - lastLevel; missing > 0 && hero.Rarity < upgrades.GetMaxRarity(hero.DefinitionId); missing -= 2) hero.RarityUp(upgrades);
            hero.SetLevelAndUpdateCharacterNonSerializedFields(level, upgrades);
        }
        return team;
    }
}
