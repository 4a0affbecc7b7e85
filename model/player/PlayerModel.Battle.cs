/*
 * Holds at most one running battle and derives from the roster the figures by which enemies can be
 * scaled. The damage totals are read from the summary of that battle. The two roster averages
 * share one configured hero count, but each sorts the roster in its own way before taking that
 * many.
 */
namespace Corvel.Model;

/// <summary>The running battle, and how strong its enemies should be.</summary>
public sealed partial class PlayerModel
{
    const string MaxHeroUseCountKey = "AverageHeroLevel.MaxHeroUseCount";

    public void SetNewBattleModel(IReadWriteBattleModel battleModel, ModelCommandContext context)
    {
        if (BattleModel is not null)
        {
            context.BroxContext.LoggingService.Trace(() => "Throwing out previous combat.");
            // The old battle goes first, since DeleteBattleModel works on whatever the property
            // holds and would otherwise delete the new one.
            DeleteBattleModel(context);
        }
        BattleModel = battleModel;
    }

    public void DeleteBattleModel(ModelCommandContext context)
    {
        if (BattleModel is null) return;
        context.ModelService.Delete(BattleModel);
        BattleModel = null;
    }

    public bool TryGetGameplayMode(out GameplayMode gameplayMode)
    {
        gameplayMode = CurrentMission?.GameplayMode ?? GameplayMode.Unknown;
        return CurrentMission is not null;
    }

    public string GetClubBossIdFromCurrentMission() => CurrentMission.EnemyGridState!.ModelInfo[0].DefinitionId;

    /// <summary>
    /// Throws as well when no enemy in the summary has this id; of several with the same id only
    /// the first counts.
    /// </summary>
    public long GetTotalDamageTakenByClubBoss(string bossId) => BattleModel is { } battle
        ? (long)battle.BattleSummary.EnemySummaries.First(enemy => enemy.DefinitionId == bossId).TotalDamageTaken
        : throw new InvalidOperationException($"No battle is running in which {bossId} could take damage.");

    public long GetTotalDamageDoneToAllEnemies() =>
        BattleModel?.BattleSummary.EnemySummaries.Sum(enemy => (long)enemy.TotalDamageTaken) ?? 0;

    /// <summary>
    /// Needs at least one character and a configured count above zero, because Average throws on an
    /// empty sequence.
    /// </summary>
    public double GetAverageHeroLevel(IConfigProvider configProvider) => MainInventory.Characters
        .SortRosterOnlyByLevel()
        .Take(GetHeroesToUseCount(configProvider))
        .Average(character => (double)character.Level);

    /// <summary>Halves go to the even neighbour.</summary>
    public Rarity GetAverageHeroRarity(IConfigProvider configProvider) => (Rarity)Convert.ToInt32(MainInventory.Characters
        .SortRoster()
        .Take(GetHeroesToUseCount(configProvider))
        .Average(character => (double)character.Rarity));

    public int GetHeroesToUseCount(IConfigProvider configProvider) =>
        (int)configProvider.GetConfig<long>(MaxHeroUseCountKey);

    /// <summary>The level of an enemy as the player sees it: on the hero track foes count as heroes do, from its lowest level on.</summary>
    public int GetAdjustedEnemyLevel(int fromLevel, GameplayMode gameplayMode)
    {
        if (BrenmoorHeroModel is not { IsOnBrenmoorHeroTrack: true } track) return fromLevel;
        // With a MinLevel of 10, an enemy of level 14 is shown as 5 and one of level 10 as 1;
        // lower levels are held at 1.
        return Enum.IsDefined(gameplayMode)
            ? System.Math.Max(1, fromLevel - track.MinLevel + 1)
            : throw new InvalidOperationException($"Enemy level adjustment has not been implemented for GameplayMode {gameplayMode}");
    }
}
