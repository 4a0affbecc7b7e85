namespace Corvel.UI.Missions;

/// <summary>What awaits the team, and what it can win.</summary>
public sealed class MissionDetailsViewModel : IViewModel
{
    public MissionDetailsViewModel(
        string title, string subtitle, string backgroundImagePath, int enemyAvgLevel, int waveCount,
        IEnumerable<InventoryItem> previewRewards, IEnumerable<InventoryItem> rewards, string? opponentName, bool showRewards,
        bool isDefaultDifficulty, string difficultyLabel, Color difficultyColor)
    {
        title.ThrowIfNull(nameof(title));
        backgroundImagePath.ThrowIfNullOrEmpty(nameof(backgroundImagePath));
        enemyAvgLevel.ThrowIfNegative(nameof(enemyAvgLevel));
        waveCount.ThrowIfNotPositive(nameof(waveCount));
        rewards.ThrowIfNull(nameof(rewards));
        (Title, Subtitle, BackgroundImagePath, EnemyAvgLevel, WaveCount) = (title, subtitle, backgroundImagePath, enemyAvgLevel, waveCount);
        (PreviewRewards, Rewards, OpponentName, ShowRewards) = (PutHeroesFirst(previewRewards), rewards, opponentName, showRewards);
        (IsDefaultDifficulty, DifficultyLabel, DifficultyColor) = (isDefaultDifficulty, difficultyLabel, difficultyColor);
    }

    public string Title { get; }

    public string Subtitle { get; }

    public string BackgroundImagePath { get; }

    public int EnemyAvgLevel { get; }

    public int WaveCount { get; }

    /// <summary>With chests still closed.</summary>
    public IEnumerable<InventoryItem> PreviewRewards { get; }

    /// <summary>Too many to stand in one row.</summary>
    public bool HasManyRewards => PreviewRewards.Count() > 5;

    public IEnumerable<InventoryItem> Rewards { get; }

    public string? OpponentName { get; }

    public bool ShowOpponentName => OpponentName is not null;

    public bool ShowRewards { get; }

    public bool IsDefaultDifficulty { get; }

    public string DifficultyLabel { get; }

    public Color DifficultyColor { get; }

    /// <summary>The strongest of those who wait there.</summary>
    public IReadOnlyList<EnemyPreviewViewModel> Enemies { get; init; } = [];

    public string WavesText { get; init; } = "";

    /// <summary>
    /// What has to happen before anybody can win here, or what the last mission of a chapter has in store. On the map a neighbour may
    /// have spoken instead.
    /// </summary>
    public string? Announcement { get; init; }

    public bool HasAnnouncement => Announcement is not null;

    /// <summary>The team as it is now would have to be taught first.</summary>
    public bool IsHopeless { get; init; }

    /// <summary>Somebody stays at home.</summary>
    public bool HasTeamChoice { get; init; } = true;

    /// <summary>Somebody new is no small thing among coins.</summary>
    public static IEnumerable<InventoryItem> PutHeroesFirst(IEnumerable<InventoryItem> rewards) => rewards.OrderByDescending(static thing => thing.ItemType == ItemType.Character);
}
