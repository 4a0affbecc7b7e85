/*
 * Lets the player put a team together on a working copy and writes it back when the battle is
 * started. Initialization builds that copy from the mission's battle team, wraps the available
 * characters in roster cards and hands both to the view model. Touches and the choice of the
 * strongest change the copy, then go through ShowChange, which refreshes the cards and binds. The
 * colour filters change the roster's view and leave the team alone. FinalizeTeam saves the copy
 * through a command before it leaves for combat.
 */
namespace Corvel.UI.TeamSelection;

/// <summary>Here the player chooses who goes to battle, in every mode.</summary>
public sealed class TeamSelectionViewController : CorvelViewControllerBase
{
    [Inject] ICharacterLevelResolver _characterLevelResolver = null!;

    [Setting] ScrollView _scrollView = null!;

    /// <summary>
    /// These three are set by InitializeAsync and null again after FinalizeAsync, so a handler that
    /// finds null has no screen to change.
    /// </summary>
    TeamSelectionTeamModel? _team;
    TeamSelectionRosterModel? _roster;
    TeamSelectionViewModel? _viewModel;
    /// <summary>
    /// The boss at the time the screen opened, kept to notice in FinalizeTeam that another has
    /// taken its place.
    /// </summary>
    Guid? _clubBossId;

    public override async Task InitializeAsync()
    {
        if (StateContext!.Data is not MissionInitializationData data)
            throw new InvalidOperationException("TeamSelectionViewController expects instance of MissionInitializationData as initialization data.");
        var hasDuplicates = data.BattleTeam.Characters.ContainsDuplicates();
        if (hasDuplicates)
        {
            Log.Warn(() => "Team has Duplicates! They will be removed.");
            SaveTeam(GetTeamWithoutDuplicates(data.BattleTeam), data.BattleTeam);
        }
        // Read after the save above, so that the copy starts from the team without duplicates. It
        // is a new list: changes to it leave the battle team alone.
        List<InventoryItem> members = [.. data.BattleTeam.Characters.Select(member => (InventoryItem)data.CharacterSource.GetCharacterByRefId(member.RefId))];
        _team = new(members, _characterLevelResolver, Player.CurrentMission.EnemyAvgLevel, hasDuplicates);
        // Needs _team, from which it also removes the fallen.
        _roster = CreateRoster(data.CharacterSource);
        _clubBossId = ClubBoss?.Status?.Id;
        OverrideViewModel(_viewModel = new(Player, _roster, _team, new CombatMultiplierProvider(CommandPipeline.GetConfigProvider()), Localization));
        // Every hero has been weighed by now.
        await Loop.Breathe(Loop.PageRoom);
        await base.InitializeAsync();
    }

    public override Task FinalizeAsync()
    {
        (_team, _roster, _viewModel) = (null, null, null);
        return base.FinalizeAsync();
    }

    // --- What the player asks for ---

    public void OnCharacterClicked(SelectCharacterClientCommand command)
    {
        if (_team is null) return;
        // A copy, because Touch changes the same list in place.
        var (hero, before) = (command.Character!, _team.SelectedTeam.ToList());
        // Wounds are checked first, since Touch knows nothing of them. NoAction has two causes,
        // and the namesake is named first: with five members and one of that name among them, the
        // player hears of the duplicate, not of the full team.
        if (HasFallen(hero)) Tell("Toast.Fallen");
        else if (_team.Touch(hero) == UpdateResult.NoAction) Tell(_team.HasNamesake(hero) ? "TeamSelection.Tooltip.Duplicate.Description" : "Toast.TeamFull");
        else ShowChange(before);
    }

    public void OnChooseBestTeam(ChooseBestTeamClientCommand command)
    {
        if (_team is null) return;
        var before = _team.SelectedTeam.ToList();
        // Draws on the whole roster, even while a colour filter hides part of it.
        _team.ChooseAll(_viewModel!.StrongestTeam);
        ShowChange(before);
    }

    public void OnSetColorFilter(FilterByColorClientCommand command) => ShowCraft(command.FactionColor);

    public void OnClearColorFilter(ClearColorFilterClientCommand command) => ShowCraft(null);

    public void OnAcceptDuplicatesRemovedMessage(AcceptDuplicatesRemovedClientCommand command)
    {
        _team!.OnAcceptDuplicatesRemovedMessage(command);
        Bind();
    }

    public async Task FinalizeTeam(FinalizeTeamClientCommand command)
    {
        if (_team is null) return;
        if (_team.IsEmpty)
        {
            Tell("Toast.ChooseHero");
            return;
        }
        // Saved before the boss is checked, so the choice is kept even if the fight does not take
        // place.
        SaveTeam(_team.SelectedTeam, ((MissionInitializationData)StateContext!.Data!).BattleTeam);
        // The club has sent the player home meanwhile, or fights the next boss: the Town Hall tells of it.
        if (Player.IsCurrentMissionClubBoss && !IsClubBossThere) await StateMachine.ExitAsync();
        else await ChangeStateAsync(new("CombatState", CommandStateChangeType.Route, "MetaState/CombatState"));
    }

    public Task PopulateChangeStateCommand(ChangeStateCommand command) => ChangeStateAsync(command);

    ClubBoss? ClubBoss => IocContainer.GetSingleton<ClubController>()?.SharedModel?.Boss;

    /// <summary>A fight against one whose day is over would count for nothing.</summary>
    bool IsClubBossThere => Player.IsInClub && ClubBoss is { } boss && boss.Status?.Id == _clubBossId && !boss.IsOver(CommandPipeline.Time);

    // --- Roster and team ---

    TeamSelectionRosterModel CreateRoster(ICharacterInventory source)
    {
        // Wounds last beyond one battle behind the portal and on the moor only.
        var showStats = Player.CurrentMission.GameplayMode is GameplayMode.Portal or GameplayMode.Adventure;
        // Decides who counts as fallen: the default gives everybody full health, so nobody falls
        // in other modes.
        ICharacterGameplayStatsFactory stats = Player.CurrentMission.GameplayMode switch
        {
            GameplayMode.Portal => new PortalCharacterGameplayStatsFactory(Player.Portal!.GetAllParticipations()),
            GameplayMode.Adventure => new AdventureCharacterGameplayStatsFactory(IocContainer.GetRequiredSingleton<ICampaignController>().Campaign.CharacterStatsProvider),
            _ => new DefaultCharacterGameplayStatsFactory(),
        };
        // The field is set here already, because HasFallen and UpdateCards read it.
        _roster = new(stats.CreateRoster(source.Characters.SortRoster(), showStats));
        _team!.SelectedTeam.RemoveAll(HasFallen);
        UpdateCards();
        return _roster;
    }

    void ShowCraft(FactionColor? craft)
    {
        if (_roster is null) return;
        _roster.ShownCraft = craft;
        Bind();
        _scrollView.NormalizedPosition = new(0, 1);
    }

    bool HasFallen(InventoryItem character) => _roster!.HeroRoster.Any(hero => hero.IsFallen && hero.Character.Equals(character));

    void UpdateCards()
    {
        foreach (var hero in _roster!.HeroRoster) hero.UpdateSelectionState(_team!.SelectedTeam);
    }

    /// <summary>Whoever was not there before arrives in a light.</summary>
    void ShowChange(List<InventoryItem> before)
    {
        UpdateCards();
        // Needs the refreshed cards. If A and B become B and C, C alone has joined; if somebody
        // leaves, the list is empty.
        var joined = _roster!.HeroRoster.Where(hero => hero.SelectionState == TeamSelectionState.Selected && !before.Contains(hero.Character)).ToList();
        foreach (var hero in joined) hero.HasJustJoined = true;
        Bind();
        // Lowered after the bind, so that a later one, such as a filter's, does not light them
        // again.
        foreach (var hero in joined) hero.HasJustJoined = false;
    }

    void SaveTeam(IEnumerable<InventoryItem> members, IBattleTeamSelectionModel team) =>
        CommandPipeline.ExecuteCommand(new ModifyBattleTeamCommand(members, Player, (BattleTeamSelectionModel)team));

    /// <summary>The strongest of each name stays, and everybody keeps their place.</summary>
    static IEnumerable<InventoryItem> GetTeamWithoutDuplicates(IBattleTeamSelectionModel team)
    {
        var kept = team.Characters.SortByPower().FilterDuplicates();
        // Filters the team itself to keep its order: of Ana 20, Bo 30 and Ana 10, kept holds Bo
        // and Ana 20, and the result is Ana 20, Bo.
        return team.Characters.Where(kept.Contains).Cast<InventoryItem>();
    }
}
