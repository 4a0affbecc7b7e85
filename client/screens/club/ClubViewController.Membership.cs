namespace Corvel.UI;

public sealed partial class ClubViewController
{
    /// <summary>Would end the query.</summary>
    const string CharactersToRemoveFromClubSearchQuery = "\"";

    // --- Looking for a club ---

    /// <summary>Without a name it finds where the player could join.</summary>
    async Task SearchClubsAsync(string clubName)
    {
        if (!_viewModel!.HasOthers) return;
        var search = ++_searches;
        // Whoever comes again finds all clubs, and no word of the last time above them.
        _searchNameInput.SetSilently(clubName);
        clubName = clubName.Replace(CharactersToRemoveFromClubSearchQuery, "", StringComparison.Ordinal).Trim().ToUpperInvariant();
        _viewModel.SearchResults = null;
        ShowSearch();
        var found = await _clubController.DiscoverAsync(clubName.Length == 0
            ? new DiscoveryQueryBuilder<ClubDiscoverable>("GetDefault").WithParameter("@playerLevel", Player.StoryProgressModel.DefaultDifficultyChapter)
            : new DiscoveryQueryBuilder<ClubDiscoverable>("GetByName").WithParameter("@filteredClubName", clubName));
        // Whoever types on asks anew, and answers may overtake each other.
        if (search != _searches || !_isOpen) return;
        _viewModel.SearchResults = [.. found];
        ShowSearch();
    }

    void ShowSearch()
    {
        if (_viewModel!.ViewState == ClubViewState.Search) Bind();
    }

    // --- Coming and going ---

    public Task JoinClubAsync(JoinClubClientCommand command) => ActAsync(async () =>
    {
        if (_viewModel!.InfoDiscoverable is not { } club || club.GuildId != command.ClubId || Player.IsInClub) return;
        if (await JoinOrExplainAsync(_clubController, Player, club) is { } refusal)
        {
            await ShowErrorPopup("Club.Create.Error.Title", refusal);
            return;
        }
        Show(Home);
        await ShowErrorPopup("Club.Join.Welcome.Title", "Club.Join.Welcome.Description");
    });

    /// <summary>Brings the player into the club, or finds the key of the text that says what keeps them out.</summary>
    internal static async Task<string?> JoinOrExplainAsync(ClubController clubs, PlayerModel player, ClubDiscoverable club) =>
        new JoinClubValidator(club, player).Validate() is var valid and not ClubValidatorResult.Valid
            ? $"Club.Join.Error.{valid}.Description"
            : await clubs.EnterClubAsync(player, club.GuildId) is var joined and not MembershipResult.Succeeded
                ? $"Club.Join.From.Popup.Error.{joined}.Description"
                : null;

    public Task LeaveClubAsync(LeaveClubClientCommand command) => ActAsync(async () =>
    {
        var message = _viewModel!.MemberCount == 1 ? "Club.LeaveConfirmation.LastMessage"
            : _viewModel.CanEdit ? "Club.LeaveConfirmation.LeaderMessage"
            : "Club.LeaveConfirmation.Message";
        if (!await GetConfirmationAsync("Club.LeaveConfirmation.Title", message, "Club.LeaveConfirmation.Confirm", "Club.LeaveConfirmation.Cancel") || !Player.IsInClub)
            return;
        await _clubController.LeaveClubAsync(Player, Player.ClubId);
        Show(ClubViewState.Search);
        SearchClubsAsync("").Forget();
    });

    // --- As the leader ---

    public Task KickClubMember(KickClubMemberClientCommand command) => ActAsync(async () =>
    {
        if (!await GetConfirmationAsync("Club.Kick.Confirmation.Title", "Club.Kick.Confirmation.Message", "Club.Member.Kick", "Generic.Button.Cancel") || OwnClub is null)
            return;
        if (await _clubController.KickAsync(Player, command.PlayerId) != MembershipResult.Succeeded)
        {
            await ShowErrorPopup("Club.Kick.Error.Title", "Club.Kick.Error.Message");
            return;
        }
        Show(ClubViewState.Hall);
        var message = Localization.Get("Club.Kick.Succeeded.Message", _neighbours.Find(command.PlayerId).PlainName);
        await OpenPopupAsync("MessagePopup", new MessagePopupData(Localization.Get("Club.Kick.Succeeded.Title"), message));
    });

    public Task PromoteClubMemberAsync(PromoteClubMemberClientCommand command) => ActAsync(async () =>
    {
        if (!await GetConfirmationAsync("Club.PromoteConfirmation.Title", "Club.PromoteConfirmation.Message", "Club.PromoteConfirmation.Confirm", "Club.PromoteConfirmation.Cancel")
            || OwnClub is not { } club) return;
        if (await _clubController.PromoteToLeaderAsync(club, Player, command.PlayerId) != MembershipResult.Succeeded)
            await ShowErrorPopup("Club.Promote.Error.Title", "Club.Kick.Error.Message");
        else Show(ClubViewState.Hall);
    });

    /// <summary>The player is out already. Whoever is busy elsewhere, in a fight for one, hears of it when they come back.</summary>
    void OnPlayerKickedFromClub()
    {
        Show(ClubViewState.Search);
        SearchClubsAsync("").Forget();
    }
}
