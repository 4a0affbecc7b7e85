namespace Corvel.UI.Adventure;

using System.Globalization;

/// <summary>What a book is about, and how far it has been read.</summary>
/// <param name="lands">All that the book leads through.</param>
/// <param name="hasNextBook">Another one can be read.</param>
public sealed class CampaignDetailsPopupViewModel(
    CampaignCardViewModel card, CampaignDefinition definition, CampaignDetails details, IReadOnlyList<BookLandViewModel> lands, IReadOnlyList<long> areaUnlockTimes,
    ILocalizationProvider localization, bool hasNextBook) : IViewModel
{
    public bool CampaignStarted => details.Started;

    /// <summary>There is nothing left to find, or no way to it: the player can still look around.</summary>
    public bool IsFinished => CampaignStarted && (card.CardState == CampaignCardState.Completed || details.IsOver);

    public bool IsUnfinished => !IsFinished;

    public bool LeadsToNextBook => IsFinished && card.CardState == CampaignCardState.Completed && hasNextBook;

    /// <summary>Only a new beginning brings something.</summary>
    public bool LeadsToNewBeginning => IsFinished && !LeadsToNextBook;

    /// <summary>One way among others.</summary>
    public bool CanBeginAnew => CampaignStarted && !LeadsToNewBeginning;

    public string CampaignName => definition.CampaignNameLocalizationId!;

    /// <summary>Whoever has come to one end reads which, and where the others are.</summary>
    public string CampaignDescription
    {
        get
        {
            var (reached, ahead) = (lands.Where(static land => land.HasEnd && land.IsEndReached), lands.Where(static land => land.HasEnd && !land.IsEndReached));
            return details.IsOver && reached.Any() && ahead.Any() ? localization.Get("Adventure.Details.OneEnd", Names(reached), Names(ahead))
                : localization.Get(definition.CampaignEpilogueLocalizationId is { } epilogue && !ahead.Any() ? epilogue : definition.CampaignDescriptionLocalizationId!);
        }
    }

    public string CampaignImage => card.CampaignCardImage;

    public string StartButton => CampaignStarted ? "Adventure.Details.Button.Continue" : "Adventure.Details.Button.Start";

    public string RewardProgress => Count(details.ClaimedStepRewardCount, details.AvailableStepRewardCount);

    /// <summary>None where there is only one, nor where nothing is left to find.</summary>
    public IReadOnlyList<BookLandViewModel> Lands =>
        CampaignStarted && lands.Count > 1 && details.ClaimedStepRewardCount < details.AvailableStepRewardCount ? lands : [];

    public bool HasLands => Lands.Count > 0;

    /// <summary>What was asked for in the book is done, and its reward still waits there.</summary>
    public bool HasRewardsWaiting => details.HasRewardsWaiting;

    public string QuestProgress => Count(details.CompletedQuestCount, details.AvailableQuestCount);

    public string CampaignCompletionPercentage => localization.Get("Generic.Percent", (double)details.CompletionPercentage / 100);

    public float CampaignCompletionNormalized => card.CampaignCompletionNormalized;

    public bool HasAreaScheduledUnlocks => details.AreaScheduledUnlocks.Count > 0;

    public string CompletedAreaUnlocksProgress => !HasAreaScheduledUnlocks ? "" : localization.Get(
        "Adventure.Details.CompletedAreaUnlocksProgress", details.AreaScheduledUnlocks.Count - areaUnlockTimes.Count, details.AreaScheduledUnlocks.Count);

    /// <summary>There is room for one clock, and the next fence counts for more than the end.</summary>
    public bool ShouldShowNextAreaScheduledUnlockTimer => areaUnlockTimes.Count > 0;

    public long NextAreaScheduledUnlockTime => areaUnlockTimes.Count > 0 ? areaUnlockTimes.Min() : 0;

    public bool ShouldShowCampaignEndTimer => !ShouldShowNextAreaScheduledUnlockTimer && CampaignEndTime > 0;

    public long CampaignEndTime => card.EndTime;

    static string Names(IEnumerable<BookLandViewModel> lands) => string.Join(", ", lands.Select(static land => land.Name));

    static string Count(int done, int all) => string.Create(CultureInfo.CurrentCulture, $"{done}/{all}");
}
