namespace Corvel.UI;

using System.Globalization;

/// <summary>The club rooms: the player's own club, or the search for one.</summary>
/// <param name="publicId">The player's own.</param>
/// <param name="currentTime">In Unix milliseconds.</param>
public sealed class ClubViewModel(
    IClubBadgeDefinitionProvider badges, Guid publicId, ILocalizationProvider texts, Func<long> currentTime) : IViewModel
{
    /// <summary>Nobody comes into the club rooms earlier.</summary>
    public const int FirstChapterWithClubs = 2;

    IReadOnlyList<ClubChatMessage> _chatMessages = [];

    public ClubViewState ViewState { get; set; } = ClubViewState.Search;

    /// <summary>Without a game service there is nobody to find or to talk to.</summary>
    public bool HasOthers { get; init; } = true;

    // --- The player's club ---

    public bool IsInClub { get; set; }

    /// <summary>None without a club, and while its copy is still on the way.</summary>
    public ClubSharedModel? Club { get; set; }

    /// <summary>None while the club is on its way.</summary>
    public IReadOnlyList<ClubChatMessage>? ChatMessages
    {
        get => Page != ClubViewState.Chat ? [] : Club is null ? null : _chatMessages;
        set => _chatMessages = value ?? [];
    }

    public bool IsQuiet => ChatMessages is [] && Page == ClubViewState.Chat;

    public bool CanEdit => Club?.CanEdit(publicId) == true;

    /// <summary>What the whole club fights; none while the club is on its way.</summary>
    public ClubBossViewModel? Boss { get; set; }

    public bool HasBoss => Boss is not null && Club?.Boss is not null;

    /// <summary>Where nobody talks, the boss is what one comes for.</summary>
    public bool HasOnlyBoss => HasBoss && !HasOthers;

    /// <summary>The first one comes when somebody looks for it.</summary>
    public bool AwaitsBoss => Club is { Boss: null } && !HasOthers;

    public bool HasBossAmongOthers => HasBoss && HasOthers;

    // --- Other clubs ---

    /// <summary>None while the search is under way.</summary>
    public IReadOnlyList<ClubDiscoverable>? SearchResults { get; set; }

    /// <summary>The one that the player looks at.</summary>
    public ClubDiscoverable? InfoDiscoverable { get; private set; }

    public Guid ClubDiscoverableGuid => InfoDiscoverable?.GuildId ?? Guid.Empty;

    // --- Whichever of them shows ---

    /// <summary>What lies below a paper, if one is open.</summary>
    public ClubViewState Page => ViewState switch
    {
        ClubViewState.Chat or ClubViewState.Hall or ClubViewState.Search or ClubViewState.ClubInfo => ViewState,
        _ when IsInClub => ClubViewState.Hall,
        ClubViewState.MemberInfo => ClubViewState.ClubInfo,
        _ => ClubViewState.Search,
    };

    /// <summary>Where the way back leads from a paper, or from a club that was found.</summary>
    public ClubViewState WayBack => ViewState switch
    {
        ClubViewState.Badge => Form,
        ClubViewState.ReportClubMemberConfirmation => ClubViewState.MemberInfo,
        ClubViewState.ClubInfo => ClubViewState.Search,
        _ => Page,
    };

    public bool HasPaper => ViewState != Page;

    public bool IsInOtherClub => ViewState == ClubViewState.ClubInfo;

    /// <summary>The way back leads out of the club rooms.</summary>
    public bool IsAtHome => !HasPaper && !IsInOtherClub;

    public string Title => (Page switch
    {
        ClubViewState.Search => null,
        ClubViewState.ClubInfo => InfoDiscoverable?.Name,
        _ => Club?.Name,
    }) ?? texts.Get("Club.Title");

    public string Subtitle => Page == ClubViewState.Search ? texts.Get("Club.Search.Text") : MemberCount > 0 ? CountMembers(MemberCount) : "";

    public TextWithLocale Description => (IsInClub ? Club?.DescriptionWithLocale : InfoDiscoverable?.DescriptionWithLocale) ?? default;

    public string SelectedMemberBadge => (IsInClub ? Club?.Badge : InfoDiscoverable?.Badge) ?? "";

    public int MemberCount => (IsInClub ? Club?.Members.Count : InfoDiscoverable?.MemberCount) ?? 0;

    public int RequiredLevel => (IsInClub ? Club?.RequiredLevel : InfoDiscoverable?.RequiredLevel) ?? 0;

    /// <summary>Whoever leads comes first, then who was here last. None while the club is on its way.</summary>
    public IReadOnlyList<ClubMemberViewModel>? Members => Page switch
    {
        ClubViewState.Hall when Club is null => null,
        ClubViewState.Hall => [.. Club.Members.OrderByDescending(member => member.Role).ThenByDescending(member => member.LastLoggedInTimestamp).Select(member => new ClubMemberViewModel(member, member.PublicId == publicId))],
        ClubViewState.ClubInfo => [.. InfoDiscoverable!.Members.OrderByDescending(member => member.Role).ThenByDescending(member => member.IsActive).Select(member => new ClubMemberViewModel(member))],
        _ => [],
    };

    public IEnumerable<TabViewModel> Tabs =>
    [
        new(ClubViewState.Chat, "Club.ClubChatButton", Page == ClubViewState.Chat),
        new(ClubViewState.Hall, "Club.ClubHallButton", Page == ClubViewState.Hall),
    ];

    // --- Somebody in it ---

    public ClubMemberViewModel SelectedMemberViewModel { get; private set; } = new(Guid.Empty, ClubMemberRole.NotInitialized, false, 0, false);

    public Guid SelectedMemberId => SelectedMemberViewModel.PublicId;

    /// <summary>The leader sends others away and hands the lead on to them.</summary>
    public bool CanKick => CanEdit && !SelectedMemberViewModel.IsSelf && Club!.HasMember(SelectedMemberId);

    /// <summary>Whether the player reads what this member writes.</summary>
    public bool IsBlocked { get; set; }

    public string BlockKey => IsBlocked ? "Club.Member.Unblock" : "Club.Member.Block";

    /// <summary>There is somebody who reads reports.</summary>
    public bool CanReport { get; set; }

    public bool CanReportMember => CanReport && SelectedMemberViewModel.IsOther;

    // --- The form of a club ---

    /// <summary>Whether the form founds a club or changes the player's own.</summary>
    public ClubViewState Form => IsInClub ? ClubViewState.Edit : ClubViewState.Create;

    public string FormTitleKey => IsInClub ? "Club.Edit.Title" : "Club.Create.Title";

    public string FormNoteKey => IsInClub ? "Club.Edit.Note" : "Club.Create.Note";

    /// <summary>The story chapter from which on the club is open to others.</summary>
    public int ClubRequiredLevelInput { get; set; } = FirstChapterWithClubs;

    public string CurrentSelectedBadgeImagePath { get; set; } = CreateClubDataValidator.DefaultClubBadgeName;

    /// <summary>None while no badge is being chosen.</summary>
    public BadgeListViewModel? BadgeSelectionViewModel { get; private set; }

    // --- What the buttons carry ---

    public ClubViewState CreateState => ClubViewState.Create;

    public ClubViewState ReportClubMemberConfirmationState => ClubViewState.ReportClubMemberConfirmation;

    // --- For the rows ---

    public string CountMembers(int count) => texts.Get("Club.Members", count, ClubSharedModel.MaxMembers);

    /// <summary>The hour, and the day before it unless it is today.</summary>
    public string WriteTime(long unixMilliseconds)
    {
        var time = DateTimeOffset.FromUnixTimeMilliseconds(unixMilliseconds).ToLocalTime();
        var hour = time.ToString("HH:mm", CultureInfo.InvariantCulture);
        return time.Date == DateTimeOffset.FromUnixTimeMilliseconds(currentTime()).ToLocalTime().Date ? hour : texts.Get("Club.Chat.Time", PostDate.Format(texts, unixMilliseconds), hour);
    }

    // --- Choices ---

    public void UpdateInfoDiscoverableSelected(Guid clubId) => InfoDiscoverable = SearchResults?.FirstOrDefault(club => club.GuildId == clubId);

    /// <summary>Whoever has left can still be looked at: their words are in the chat.</summary>
    public void UpdateSelectedClubMemberInfo(Guid memberId) =>
        SelectedMemberViewModel = Club?.Members.FirstOrDefault(member => member.PublicId == memberId) is { } member
            ? new(member, memberId == publicId)
            : new(memberId, ClubMemberRole.NotInitialized, false, 0, false);

    public void UpdateSelectedClubDiscoverableMemberInfo(Guid memberId) =>
        SelectedMemberViewModel = new(InfoDiscoverable!.Members.First(member => member.PublicId == memberId));

    public void UpdateBadgeListViewModel() => BadgeSelectionViewModel = new(badges.BadgeDefinitions, CurrentSelectedBadgeImagePath);

    public void UpdateBadge() => CurrentSelectedBadgeImagePath = BadgeSelectionViewModel!.GetSelectedBadgeImagePath();
}
