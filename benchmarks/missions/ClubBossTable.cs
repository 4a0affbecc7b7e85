namespace Corvel.Benchmarks;

using System.Diagnostics;
using System.Globalization;

/// <summary>
/// Sends the heroes of the first day against every boss that a club meets, and tells what they do to it and how long they last.
/// </summary>
static class ClubBossTable
{
    const int Battles = 100;

    /// <summary>The levels at which players meet the tiers: three tries of one fell the first six, later ones need the club.</summary>
    static readonly int[] s_levels = [10, 14, 20, 26, 32, 38, 44, 50, 56, 60];

    /// <summary>Takes a level that the heroes have in every tier.</summary>
    public static int Run(string[] args)
    {
        var started = Stopwatch.GetTimestamp();
        var content = ShippedContent.Load();
        var arena = new Arena(content);
        var tries = content.GetConfigProvider().GetConfig<long>("ClubBoss.NumberOfAttempts");
        Console.WriteLine("tier boss               health attack heroes  damage turns longest  members needed");
        foreach (var tier in content.GetGameData().ClubBossProgressionDefinitions)
        {
            var level = args is [var chosen] ? int.Parse(chosen, CultureInfo.InvariantCulture) : s_levels[tier.ClubBossTier - 1];
            var boss = content.GetGameData().ClubBossDefinitions.First(definition => definition.Id == tier.GetClubBossId());
            var enemy = arena.Enemies.GetDefinition(boss.BossDefinitionId!);
            var battles = Enumerable.Range(1, Battles).AsParallel()
                .Select(seed => new MissionBattle(arena, arena.Prepare(enemy), CreateTeam(arena, level), seed, new ClubBossBattleCreator().GetGridState(enemy, (long)enemy.Health)).Play())
                .ToArray();
            var damage = battles.Average(battle => battle.DamageDone);
            var turns = battles.Select(battle => battle.Turns).Order().ToArray();
            Console.WriteLine(
                $"{tier.ClubBossTier,4} {boss.Id,-15}{(long)enemy.Health,10}{(long)enemy.Attack,7}{level,7}{damage,8:F0}{turns[Battles / 2],6}{turns[^1],8}{(double)enemy.Health / damage / tries,16:F1}");
        }
        Console.WriteLine($"{Stopwatch.GetElapsedTime(started).TotalSeconds:F0} s");
        return 0;
    }

    static InventoryItem[] CreateTeam(Arena arena, int level)
    {
        var upgrades = (ICharacterUpgradeProvider)arena.Heroes;
        var team = arena.CreateTeam(new NewPlayer(arena).Team, 1);
        foreach (var hero in team)
        {
            while (upgrades.GetMaxLevel(hero.Rarity) < level && hero.Rarity < upgrades.GetMaxRarity(hero.DefinitionId))
                hero.RarityUp(upgrades);
            hero.SetLevelAndUpdateCharacterNonSerializedFields(Math.Min(level, upgrades.GetMaxLevel(hero.Rarity)), upgrades);
        }
        return team;
    }
}
