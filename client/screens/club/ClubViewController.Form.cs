namespace Corvel.UI;

/// <summary>The form that founds a club and changes it, and the badges.</summary>
public sealed partial class ClubViewController
{
    const int ClubMinimumRequiredLevelAllowed = 1;

    [Setting] InputField _nameInput = null!;
    [Setting] InputField _descriptionInput = null!;

    int ClubMaximumRequiredLevelAllowed => CommandPipeline.GetStoryProvider().GetChapterDefinitions().Max(chapter => chapter.ChapterNumber);

    // --- Founding ---

    /// <summary>Takes a moment: the channel for the chat, the club, and the way in are asked for one after the other.</summary>
    public Task CreateClub(CreateClubClientCommand command) => ActAsync(async () =>
    {
        if (Player.IsInClub || await CheckFormAsync() is not { } context) return;
        await _clubController.CreateClubAsync(
            Player, true, context.ClubName, context.ClubDescription, context.ClubBadge, context.ClubRequiredLevel,
            context.NameProfanityStatus, context.DescriptionProfanityStatus, context.LanguageCode);
        Show(Home);
        _clubController.UpdateClubMemberActivity(Player);
        CommandPipeline.ExecuteCommand(new ResetClubBossCommand(Player, bossTier: 1, currentClubBossPoints: 0, bossIsDefeated: false));
        await ShowErrorPopup("Club.Create.Welcome.Title", "Club.Create.Welcome.Description");
    });

    // --- Changing ---

    public void EditClub(EditClubClientCommand command)
    {
        if (_viewModel is not { ViewState: ClubViewState.Hall, CanEdit: true, Club: { } club }) return;
        (_nameInput.Value, _descriptionInput.Value) = (club.Name, club.Description);
        (_viewModel.ClubRequiredLevelInput, _viewModel.CurrentSelectedBadgeImagePath) = (club.RequiredLevel, club.Badge);
        Show(ClubViewState.Edit);
    }

    /// <summary>The hall shows the change as soon as the club has it.</summary>
    public Task UpdateClub(UpdateClubClientCommand command) => ActAsync(async () =>
    {
        if (await CheckFormAsync() is not { } context || OwnClub is null) return;
        _clubController.UpdateClub(
            context.ClubName, context.ClubDescription, context.ClubBadge, context.ClubRequiredLevel,
            context.NameProfanityStatus, context.DescriptionProfanityStatus, context.LanguageCode);
        Show(ClubViewState.Hall);
    });

    public void IncreaseRequiredLevel(IncreaseClubRequiredLevelClientCommand command) =>
        SetClubRequiredLevelInput(Math.Min(_viewModel!.ClubRequiredLevelInput + 1, ClubMaximumRequiredLevelAllowed));

    public void DecreaseRequiredLevel(DecreaseClubRequiredLevelClientCommand command) =>
        SetClubRequiredLevelInput(Math.Max(_viewModel!.ClubRequiredLevelInput - 1, ClubMinimumRequiredLevelAllowed));

    void SetClubRequiredLevelInput(int level)
    {
        _viewModel!.ClubRequiredLevelInput = level;
        Bind();
    }

    // --- The badge ---

    public void OpenBadgeSelection(OpenBadgeSelectionClientCommand command)
    {
        _viewModel!.UpdateBadgeListViewModel();
        Show(ClubViewState.Badge);
    }

    public void SelectClubBadge(SelectClubBadgeClientCommand command)
    {
        _viewModel!.BadgeSelectionViewModel!.UpdateSelectedBadge(command.SelectedBadgeIndex);
        Bind();
    }

    public void UpdateClubBadgeFromSelection(UpdateClubBadgeFromSelectionClientCommand command)
    {
        _viewModel!.UpdateBadge();
        Show(command.clubViewState);
    }

    // --- What is written there ---

    /// <summary>None when the player has to change something first, and has been told so.</summary>
    async Task<ClubEditContext?> CheckFormAsync()
    {
        var context = CreateClubEditContext();
        if (!new CreateClubDataValidator(context).Validate())
        {
            await ShowErrorPopup("Club.Create.Error.Title", "Club.Create.Error.Description");
            return null;
        }
        if (!UseProfanityFilter) return context;
        context.NameProfanityStatus = await _profanityChecker.CheckForProfanityAsync(context.ClubName, ModerationValueType.Name);
        context.DescriptionProfanityStatus = await _profanityChecker.CheckForProfanityAsync(context.ClubDescription, ModerationValueType.Text);
        return await ShowProfanityPopupIfNecessary(context) ? null : context;
    }

    ClubEditContext CreateClubEditContext() => new(
        _nameInput.Value.Trim(), _descriptionInput.Value.Trim(), _viewModel!.CurrentSelectedBadgeImagePath, _viewModel.ClubRequiredLevelInput,
        ClubMinimumRequiredLevelAllowed, ClubMaximumRequiredLevelAllowed, LanguageCode);

    /// <returns>True when the player has to change something.</returns>
    async Task<bool> ShowProfanityPopupIfNecessary(ClubEditContext context)
    {
        var complaint = context.NameProfanityStatus == ProfanityStatus.Profane ? "Club.Create.Name.Profane"
            : context.DescriptionProfanityStatus == ProfanityStatus.Profane ? "Club.Create.Description.Profane"
            : null;
        if (complaint is not null) await ShowErrorPopup("Club.Create.Profane.Title", complaint);
        return complaint is not null;
    }

    /// <summary>A club that could be founded as it is.</summary>
    void SuggestClub()
    {
        (_nameInput.Value, _descriptionInput.Value) = (Localization.Get("Club.Edit.Name.Placeholder"), Localization.Get("Club.Edit.Description.Placeholder"));
        (_viewModel!.ClubRequiredLevelInput, _viewModel.CurrentSelectedBadgeImagePath) =
            (ClubViewModel.FirstChapterWithClubs, CommandPipeline.GetGameData().BadgeDefinitions[0].BadgeName!);
    }

    /// <summary>The moderation may object later.</summary>
    async Task CheckClubInformationForProfanity()
    {
        if (OwnClub is { } club && (club.NameProfanityStatus == ProfanityStatus.Profane || club.DescriptionProfanityStatus == ProfanityStatus.Profane))
            await ShowErrorPopup("Club.Create.Error.Title", "Club.Create.Name.Profane");
    }
}
