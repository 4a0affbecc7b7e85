/*
 * Finds one club to offer by asking at most twice. The first query wants the player's chapter, a
 * configured minimum of active members and a time one week back; only when it brings nothing does
 * a second one ask by chapter alone. ViewState goes from Searching to ClubFound or ClubNotFound,
 * and DisoveredClub and BackupQueryUsed are settled once LookForClub has finished.
 */
namespace Corvel.UI;

/// <summary>Looks for one club that suits the player.</summary>
public sealed class ClubOnboardingViewModel : IViewModel
{
    const string MinActiveMembersKey = "Club.ClubRecommendation.MinActiveMembers";
    /// <summary>
    /// 604,800,000 milliseconds, the unit in which the query expects its timestamp.
    /// </summary>
    const long OneWeek = 7L * 24 * 60 * 60 * 1000;

    [Inject] PlayerModel _player = null!;
    [Inject] ClubController _clubController = null!;
    [Inject] CommandPipeline _commandPipeline = null!;
    [Inject] ILocalizationProvider _localizationProvider = null!;

    public ClubOnboardingViewState ViewState { get; private set; }

    /// <summary>The one that is offered; none while it is looked for, and when there is none.</summary>
    public ClubDiscoverable? DisoveredClub { get; private set; }

    /// <summary>
    /// Tells that the second query was asked, not that it found something: it is true with
    /// ClubNotFound as well.
    /// </summary>
    public bool BackupQueryUsed { get; private set; }

    public string MembersText => _localizationProvider.Get("Club.Members", DisoveredClub?.MemberCount ?? 0, ClubSharedModel.MaxMembers);

    // What the ways out carry.

    public ClubOnboardingResult LookForMoreResult => ClubOnboardingResult.LookForMore;

    public ClubOnboardingResult FoundOneResult => ClubOnboardingResult.FoundOne;

    public ClubOnboardingResult NotJoinedResult => ClubOnboardingResult.ClubNotJoined;

    /// <summary>One where people are about, or else any that takes the player.</summary>
    public async Task<ClubDiscoverable?> LookForClub()
    {
        // Set before the first await, so a caller that does not wait already sees the search under
        // way.
        ViewState = ClubOnboardingViewState.Searching;
        var playerLevel = _player.StoryProgressModel.DefaultDifficultyChapter;
        DisoveredClub = await FindFirstAsync(new DiscoveryQueryBuilder<ClubDiscoverable>("ClubRecommendation")
            .WithParameter("@playerLevel", playerLevel)
            .WithParameter("@minActiveMembers", _commandPipeline.GetConfigProvider().GetConfig<long>(MinActiveMembersKey))
            .WithParameter("@timestampWeekAgoMs", _commandPipeline.Time - OneWeek));
        if (DisoveredClub is null)
        {
            BackupQueryUsed = true;
            DisoveredClub = await FindFirstAsync(new DiscoveryQueryBuilder<ClubDiscoverable>("GetDefault").WithParameter("@playerLevel", playerLevel));
        }
        ViewState = DisoveredClub is null ? ClubOnboardingViewState.ClubNotFound : ClubOnboardingViewState.ClubFound;
        return DisoveredClub;
    }

    /// <summary>
    /// Takes the first club in the order in which the results come; an empty result gives null,
    /// which LookForClub reads as nothing found.
    /// </summary>
    async Task<ClubDiscoverable?> FindFirstAsync(DiscoveryQueryBuilder<ClubDiscoverable> query) =>
        (await _clubController.DiscoverAsync(query)).FirstOrDefault();
}
