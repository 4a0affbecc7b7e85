/*
 * Finds a view model for a popup, so that a developer can open it without playing up to it.
 * ShowAsync asks MakeFor, which first looks into the table of hand-made samples, then lets the
 * popup's prefab name the type it shows. For such a type, Find searches the services, the
 * inventory and the content, and as a last resort Construct calls a constructor whose arguments
 * come from Find again. The depth handed along ends that recursion. The samples read the running
 * game, so its player and content have to be there first.
 */
namespace Corvel.DevTools;

using System.Collections;

/// <summary>Makes something to look at a popup with, out of what the game has at hand.</summary>
static partial class SampleData
{
    /// <summary>
    /// Bounds the recursion between Find, Construct and MakeList. MakeFor begins at 0, so objects
    /// are constructed at depths 0 to 4, and at 5 Find gives null instead. Without it, two types
    /// that need each other in their constructors would recurse without end.
    /// </summary>
    const int Deepest = 5;

    /// <summary>
    /// The text key that both the dialog sample and the tutorial text box show.
    /// </summary>
    const string Speech = "Dialog.FirstNight.Matchbox";

    /// <summary>What can only be made as its screen makes it.</summary>
    static readonly Dictionary<string, Func<IViewModel>> Special = new()
    {
        ["AbilityDescriptionCharacterView"] = static () => new AbilityPopupViewModel(
            new AbilityViewHelper(RunningGame.Player.AbilityDefinitionProvider, Texts).GetDisplayedAbilitiesForCharacter("Hero_NellThorne", 1, didLevelUp: false)),
        ["AdventureCharacterList"] = static () => new CharacterListViewModel(RunningGame.Player.MainInventory.Characters, new AdventureCharacterGameplayStatsFactory(Wounds)),
        ["AdventureCharacterSelection"] = static () => new OptionSelectionViewModel([new HeroOptionViewModel(SomeHero, 0, 12, Texts), new HeroOptionViewModel(SomeHero, 1, 14, Texts)]),
        ["AdventureChooseRelic"] = static () => new OptionSelectionViewModel([.. FindOnTheMoor(isOffered: true)]),
        ["AdventureConfirmationPopup"] = static () => new ConfirmationViewModel(
            AdventureConstants.RestartTitleKey, AdventureConstants.RestartMessageKey, AdventureConstants.ConfirmKey, AdventureConstants.CancelKey),
        ["AdventureDetails"] = static () => Book,
        ["AdventureHealthConfirmation"] = static () => new AdventureHealthViewModel(RunningGame.Player.MainInventory.Characters, Wounds, Texts),
        ["AdventureInfoPopup"] = static () => new AdventureInfoPopupViewModel(AdventureInfoPopupState.Map),
        ["AdventureMessagePopup"] = static () => Tell("Adventure.Map.Error.Title", "Adventure.Map.Error.Text"),
        ["AdventureQuestsPopup"] = static () => new AdventureQuestListViewModel(MoorQuests, RunningGame.Content),
        ["AdventureRelicList"] = static () => new RelicListViewModel(FindOnTheMoor(isOffered: false)),
        ["AdventureReviveConfirmation"] = static () => new AdventureReviveViewModel(RunningGame.Player.MainInventory.Characters, Wounds, Texts),
        ["AdventureRewardsCompletion"] = static () => new CampaignCompletionRewardPopupViewModel(MoorChest, MoorBook.CampaignNameLocalizationId!, Texts),
        ["AdventureRewardsPopup"] = static () => new AdventureRewardPopupViewModel(MoorChest),
        ["BattlepassGoldenSide"] = static () => new BattlepassShopConfirmationViewModel(
            RunningGame.Content.GetShopData().GetBattlepass("Season"), RunningGame.Player.MainInventory, RunningGame.Content),
        ["BoardLevelInfoPopup"] = static () => new BulletinBoardLevelInfoPopupViewModel(
            RunningGame.Player, Texts, RunningGame.Content, BoardWithErrands.BoardLevel),
        ["BulletinBoardDispatch"] = static () => Errand,
        ["CharacterDialog"] = static () => new CharacterDialogSequence(RunningGame.Content.GetCharacterDialogProvider().DefinitionSequences.Values.First()),
        ["CharacterAutoPromotionConfirmation"] = static () => ManyPromotions,
        ["CharacterAutoPromotionResults"] = static () => new AutoPromotionResultsViewModel(ManyPromotions.AggregatedAutoPromotionEntries),
        ["CharacterPromotionAftermath"] = static () => Promotion,
        ["ClubBossRewardInfo"] = static () => new ClubBossRewardPreviewViewModel(new() { BossTier = 3 }, RunningGame.Content),
        ["ConfirmAssetDownload"] = static () => new ConfirmDownloadViewModel(40),
        ["ConfirmCharacterPromotion"] = static () => Promotion,
        ["ConfirmScrapPopup"] = static () => Farewells,
        ["Drusk_Info"] = static () => Tell("Lab.Popup.Information.Title", "Lab.Popup.Information.Description"),
        ["EquipmentSelection"] = static () => Inject(new EquipmentSelectionViewModel(EquipmentSlot.Head, RunningGame.Player.MainInventory, SomeHero)),
        ["EquipmentDetails"] = static () => Inject(new ItemDetailsViewModel(SomeCap, SomeHero)),
        ["EquipmentUpgrade"] = static () => Inject(new EquipmentUpgradeViewModel(RunningGame.Player, SomeCap, RunningGame.Services.GetRequiredSingleton<MetricPrefixFormatter>(), RunningGame.Content)),
        ["FormattedError"] = static () => Inject(new ErrorViewModel(ErrorCode.AssetDownloadError)),
        ["GamingTableHeroLevelUp"] = static () => SitDown(),
        ["GamingTablePurchase"] = static () => new GamingTablePurchaseViewModel(
            GamingTablePurchaseType.UnlockSlot, MakeItem("Currency{Diamonds(-100)}"), 120, 2, RunningGame.Services.GetRequiredSingleton<CorvelLocalizationProvider>()),
        ["GamingTableRemoveHero"] = static () => GetUp(),
        ["GenericConfirmation"] = static () => new ConfirmationViewModel("Post.Delete.Title", "Post.Delete.Text", "Post.Delete.Button", "Generic.Button.Cancel"),
        ["HeroesWon"] = static () => new GachaResultsViewModel([SomeHero], static _ => true),
        ["ItemDetails"] = static () => Inject(new ItemDetailsViewModel(
            RunningGame.Player.MainInventory.Entries.FirstOrDefault(item => item.ItemType == ItemType.ResourceGenerator) ?? MakeItem("Currency{Diamonds(1)}"), null)),
        ["ItemSelection"] = static () => new ItemSelectionViewModel(RunningGame.Player.MainInventory.Characters.Cast<InventoryItem>().Take(20)),
        ["KeyLevelDetails"] = static () => BeforeKeyLevel,
        ["LanguageConfirmation"] = static () => Languages.SelectedLanguageViewModel!,
        ["LanguageSelection"] = static () => Languages,
        ["MessagePopup"] = static () => Tell("BulletinBoard.View.Info.Title", "BulletinBoard.View.Info.Message"),
        ["MinimalDialog"] = static () => new MinimalDialogViewModel(
            new([new("", Speech, null, "-")], allowInput: true), "Character_Hero_NellThorne_Name", "UI_CharacterPortraits[NellThorne-Glad]", "UI_Common[Frame_CharacterCard_Header_G]", false),
        ["PortalCharacterList"] = static () => new CharacterListViewModel(RunningGame.Player.MainInventory.Characters, new PortalCharacterGameplayStatsFactory([])),
        ["PortalCharacterSelection"] = static () => PortalOptions.Offer(RunWith(PortalRewardOption.FromCharacter(SomeHero)), RunningGame.Services.GetRequiredSingleton<ICharacterLevelResolver>(), Texts),
        ["PortalHealthConfirmation"] = static () => new PortalHealthViewModel(new(), RunWith(), Texts),
        ["PortalRelicList"] = static () => PortalOptions.List([SomeRelic], Texts),
        ["PortalRelicSelection"] = static () => PortalOptions.Offer(RunWith(PortalRewardOption.FromRelic(SomeRelic)), RunningGame.Services.GetRequiredSingleton<ICharacterLevelResolver>(), Texts),
        ["PortalResurrectConfirmation"] = static () => new PortalResurrectViewModel(new(), RunWith(), Texts),
        ["PortalStageCompleteConfirmation"] = static () => new PortalStageCompleteViewModel(
            PortalRewardBuilder.GetPortalRewardCollection(RunningGame.Content, 1, PortalBattleType.Chest, null, RunningGame.Player, null), RunWith()),
        ["AdventurePortalForwardConfirmation"] = static () => Passage,
        ["AdventurePortalForwardNoReturnConfirmation"] = static () => Passage,
        ["AdventurePortalBackwardConfirmation"] = static () => Passage,
        ["PortalOpening"] = static () => new PortalOpeningViewModel(TimerFormatter.GetFormattedText(TimeSpan.FromHours(2), Texts)),
        ["PortalValve"] = static () => new PortalValveViewModel(TimerFormatter.GetFormattedText(TimeSpan.FromHours(24), Texts)),
        ["RadioOffers"] = static () => Radio,
        ["RadioOfferConfirmation"] = static () => Radio.Offers.First(),
        ["ScrollableMessagePopup"] = static () => Tell("Portal.Popup.Information.Title", "Portal.Popup.Information.Description"),
        ["Shop"] = static () => OpenMarket(),
        ["ShopConfirmation"] = static () => Market.Products.First(product => !product.GetIsShopRotationProduct),
        ["ShopSituationalOffer"] = static () => Market.Products.First(product => product.IsSituationalOffer),
        ["ShopRotationCharacterPurchaseConfirmation"] = static () => Market.Products.First(product => product.GetIsShopRotationProduct),
        ["ShopRotationNextCharactersInfoPopup"] = static () => Market.Sections.First(section => section.HasNextShopRotation),
        ["StoryDifficultyTransitionPopup"] = static () => RunningGame.Services.GetRequiredSingleton<IChapterSelectionViewModelProvider>()
            .FindChapterDiaryViewModel(RunningGame.Services.GetRequiredSingleton<IDiaryAvailabilityResolver>().GetAvailableDiarySetIds().Last(), chapterNumber: 1)!,
        ["TutorialTextBox"] = static () => new TextBoxSequence([Tell("", Speech)], allowInput: true),
    };

    static LanguageChooserViewModel Languages
    {
        get
        {
            var languages = new LanguageChooserViewModel(
                RunningGame.Services.GetRequiredSingleton<ILanguageDefinitionProvider>().GetLanguageDefinitions(), RunningGame.Services.GetRequiredSingleton<ILocalizationProvider>().GetCurrentLanguage());
            // The chooser is made by hand here, so its entries are given their services one by
            // one.
            foreach (var language in languages.Languages) Inject(language);
            return languages;
        }
    }

    static ILocalizationProvider Texts => RunningGame.Services.GetRequiredSingleton<ILocalizationProvider>();

    /// <summary>
    /// An empty title key gives an empty title without a lookup, which the tutorial text box relies
    /// on. The text key is looked up in either case.
    /// </summary>
    static MessagePopupData Tell(string titleKey, string textKey) => new(titleKey.Length > 0 ? Texts.Get(titleKey) : "", Texts.Get(textKey), null, "-");

    /// <summary>
    /// Throws when the content defines no relic for the portal.
    /// </summary>
    static Model.Relic SomeRelic => Model.Relic.FromDefinition(RunningGame.Content.GetPortalProvider().RelicDefinitions.First());

    /// <summary>
    /// Services go in before the shop is chosen. ShopController.Market is a member of that class
    /// and not the Market property below, which gives the controller itself.
    /// </summary>
    static ShopViewModel OpenMarket()
    {
        var shop = new ShopViewModel();
        RunningGame.Services.Inject(shop);
        return shop.SetActiveShop(ShopController.Market);
    }

    static ShopController Market => RunningGame.Services.GetRequiredSingleton<ShopController>();

    // --- The moor ---

    static CampaignDefinition MoorBook => RunningGame.Content.GetAdventureData().CampaignDefinitions[0];

    /// <summary>
    /// Parses the reward of the first campaign into a collection of its own. That campaign needs a
    /// completion reward, as the text is passed on unchecked.
    /// </summary>
    static InventoryItemCollection MoorChest => InventoryParser.CreateLocalOnlyInventoryFromString(MoorBook.CompletionReward!, RunningGame.Content, null);

    /// <summary>
    /// Each read makes new offers, so the list and the confirmation popup do not share a view
    /// model.
    /// </summary>
    static RadioOffersViewModel Radio => new(
        RunningGame.Content.GetGameData().RadioOfferDefinitions, RunningGame.Player, RunningGame.Content, RunningGame.Services.GetRequiredSingleton<ILocalizationProvider>());

    /// <summary>
    /// The three forward and backward popups show this same first stage.
    /// </summary>
    static PassageViewModel Passage => new(RunningGame.Content.GetAdventureData().GetAdventureStageDefinitions()[0], Texts);

    /// <summary>Two of the last one have been found before.</summary>
    static IEnumerable<RelicOptionViewModel> FindOnTheMoor(bool isOffered) =>
        RunningGame.Content.GetAdventureData().GetRelicDefinitions().Take(3).Select((relic, i) => new RelicOptionViewModel(relic, i, Texts, i, isOffered));

    /// <summary>Read to one of its two ends.</summary>
    static CampaignDetailsPopupViewModel Book
    {
        get
        {
            var moor = RunningGame.Content.GetAdventureData();
            // Only a campaign with an epilogue will do, and First throws when there is none.
            var book = moor.CampaignDefinitions.First(static book => book.CampaignEpilogueLocalizationId is not null);
            var stages = moor.GetAdventureStages(book.Id);
            // The numbers are typed in and not counted from the book. The finds do follow it: Skip
            // leaves the first find of the first stage unclaimed, while those of the last stage
            // are all claimed. If the first stage has three finds, two of them show as claimed.
            var details = new CampaignDetails
            {
                Started = true, IsOver = true, EndedStageIds = [stages[^1].Id], HasRewardsWaiting = true, CompletionPercentage = 57, AvailableQuestCount = 5, CompletedQuestCount = 3,
                AvailableStepRewardCount = 9, ClaimedStepRewardCount = 5, ClaimedStepRewards = [.. BookLandViewModel.GetFinds(stages[0]).Skip(1), .. BookLandViewModel.GetFinds(stages[^1])],
            };
            // The card, the popup and the lands all get the same details, so they tell the same
            // story.
            return new(new(book, details, CampaignCardState.InProgress), book, details, [.. stages.Select(stage => new BookLandViewModel(stage, details, Texts))], [], Texts, hasNextBook: true);
        }
    }

    /// <summary>One done, one half done.</summary>
    static CampaignQuestListModel MoorQuests
    {
        get
        {
            var list = new CampaignQuestListModel();
            // The two lines after this loop reach for the first and second quest, so the campaign
            // needs at least two default quests.
            foreach (var quest in MoorBook.DefaultQuests) list.StartQuest(RunningGame.Content.GetAdventureData().GetAdventureQuestDefinition(quest));
            list.QuestProgresses[0].CurrentProgress = list.QuestProgresses[0].QuestDefinition.RequiredProgress;
            // Looks half done only while the second quest requires more than 4.
            list.QuestProgresses[1].CurrentProgress = 4;
            return list;
        }
    }

    /// <summary>Somebody has fallen, somebody is hurt, and the others are well.</summary>
    static AdventureCharacterStatsStorage Wounds
    {
        get
        {
            var wounds = new AdventureCharacterStatsStorage(new RandomModel(1));
            // The index sets the health: the first hero gets 0 and has fallen, the second gets 0.4
            // and is hurt. RefId ties a wound to its hero. The rest have no entry. With a single
            // hero there is only the fallen one.
            foreach (var (i, hero) in RunningGame.Player.MainInventory.Characters.Take(2).Index()) wounds.PersistCharacterHealth(new Wound(i * 0.4) { RefId = hero.RefId });
            return wounds;
        }
    }

    /// <summary>
    /// Carries a fixed health for the storage above, and a mana of 0. Who makes one has to set
    /// RefId, or it belongs to no hero.
    /// </summary>
    sealed class Wound(FixedPoint health) : Orlend.Sdk.ModelFramework.Model, INormalizedCharacterStatsModel
    {
        public FixedPoint GetNormalizedHealth() => health;

        public FixedPoint GetNormalizedMana() => 0;
    }

    /// <summary>
    /// Runs the refresh command on the running player's own board before handing it out, so each
    /// read of this property changes the player and is more than a look.
    /// </summary>
    static IBulletinBoardModel BoardWithErrands
    {
        get
        {
            var player = RunningGame.Player;
            RunningGame.Pipeline.ExecuteCommand(new RefreshBulletinBoardCommand(player.BulletinBoardModel, player.MainInventory));
            return player.BulletinBoardModel;
        }
    }

    /// <summary>A run that is nobody's, with somebody who is hurt and somebody who has fallen.</summary>
    static PortalModel RunWith(params PortalRewardOption[] options)
    {
        var run = new PortalModel();
        foreach (var option in options) run.AddOption(option);
        // The first hero gets 0 and has fallen, the second 0.2 and is hurt. The participations
        // belong to the new run, which is made here and not taken from the player.
        foreach (var (index, hero) in RunningGame.Player.MainInventory.Characters.Take(2).Index()) run.GetOrAddParticipation((InventoryItem)hero).HealthPercentage = index * 0.2;
        return run;
    }

    static QuestDispatchPopupViewModel Errand
    {
        get
        {
            // The popup is told the place of a quest on the board and not the quest. Places can be
            // empty, so the first filled one is sought: with two empty places before it, the index
            // is 2. First throws when the whole board is empty.
            var errand = Inject(new QuestDispatchPopupViewModel(BoardWithErrands.Quests.Index().First(place => place.Item is not null).Index));
            // Comes after Inject, so that the services are in place by then.
            errand.Initialize();
            return errand;
        }
    }

    /// <summary>The states between the title page and a battle that have a screen.</summary>
    public static IEnumerable<string> Screens => World.Find<DravoConnector>()!.Graphs.SelectMany(graph => graph.Nodes).Select(node => node.Name)
        .Where(state => Doors.LeadsToState(state) && Doors.FindScreen(state) is not null && state is not ("MainState" or "MetaState" or "CombatState" or "MissionResultsState"));

    /// <summary>The popups that this game can show. The one for accounts needs a games platform.</summary>
    public static IEnumerable<string> Popups => Engine.Popups.Names.Except(RunningGame.Services.GetSingleton<SocialPlatformController>() is null ? ["NewsRow", "PlayerAccount"] : ["NewsRow"]);

    /// <summary>
    /// Opens a popup by its name with a sample, or with no view model of ours where the game has
    /// its own.
    /// </summary>
    public static async Task ShowAsync(string popup)
    {
        // The moor's own documents are read when somebody goes there.
        if (RunningGame.Services.GetSingleton<AdventureFirstVisitStrategy>() is { } moor) await moor.ExecuteAsync();
        // MakeFor has to run after the wait above, because the samples of the moor read its
        // documents.
        await PopupController.ShowPopup(popup, RunningGame.Services, MakeFor(popup));
    }

    /// <returns>None where the game itself has what the popup shows.</returns>
    public static IViewModel? MakeFor(string popup)
    {
        // The table goes first, so a sample made by hand wins even where the services hold a view
        // model of that type. The factory runs at each call and reads the game as it is now.
        if (Special.TryGetValue(popup, out var make)) return make();
        // The prefab names the type in the first DataContext found in it, inactive ones included.
        // A missing prefab, context or name ends as an empty text.
        var name = Resources.Load<SceneObject>("popups/" + popup)?.InChildren<DataContext>(includeInactive: true)?.AssociatedViewModelType ?? "";
        // Two cases give null: the name leads to no view model type, or the services already hold
        // one of that type and the popup can show that.
        if (!ViewBindingTypeResolver.TryGetViewModelType(name, out var type) || RunningGame.Services.GetSingleton(type) is not null)
            return null;
        // A type without a sample stops here with the names of popup and type, which tells whoever
        // adds a popup that it needs an entry in Special.
        return (IViewModel)(Find(type, 0) ?? throw new InvalidOperationException($"{popup} shows a {name}, of which there is no sample."));
    }

    /// <summary>
    /// Hands back the same object with its type kept, so that a sample can be made and given its
    /// services in one expression.
    /// </summary>
    static T Inject<T>(T viewModel) where T : IViewModel
    {
        RunningGame.Services.Inject(viewModel);
        return viewModel;
    }

    /// <summary>
    /// Goes from what exists to what has to be made, and the first hit wins, so the order of these
    /// lines decides what a popup shows. Null means that nothing was found, or that the type is a
    /// nullable value. Construct then decides whether it can do without.
    /// </summary>
    static object? Find(Type type, int depth)
    {
        if (type == typeof(string)) return "Sample";
        // Made from a text, so that it is a plausible amount and not whatever the later steps
        // would come upon.
        if (type == typeof(ItemAmountDefinition))
            return InventoryParser.ParseToItemDefinitions("Currency{Coins(500)}", allowProperties: false)[0];
        // An int becomes 0 and an int? becomes null. Value types end here and do not reach the
        // steps below.
        if (type.IsValueType) return Nullable.GetUnderlyingType(type) is null ? Activator.CreateInstance(type) : null;
        if (RunningGame.Services.GetSingleton(type) is { } service) return service;
        // An interface or base type matches too, and then gets the first entry in the inventory
        // that fits it.
        if (FindAmong(RunningGame.Player.MainInventory.Entries, type) is { } item) return item;
        // Comes after the services, so a list that is registered there is preferred to one made up
        // here.
        if (ElementOf(type) is { } element) return MakeList(element, depth);
        if (FindInContent(type) is { } definition) return definition;
        // Constructing is the last resort, as it is the only step that can go deeper through a
        // type's own needs.
        return depth < Deepest ? Construct(type, depth) : null;
    }

    /// <summary>With as much as possible of what it can be made with.</summary>
    static object? Construct(Type type, int depth)
    {
        // IsAbstract holds for interfaces as well. Delegates are left out because their
        // constructors take no arguments that could be found here.
        if (type.IsAbstract || typeof(Delegate).IsAssignableFrom(type)) return null;
        // Public constructors only, the one with the most parameters first, so that the sample is
        // as full as it can be. A shorter one gets its turn when an argument is lacking.
        foreach (var constructor in type.GetConstructors().OrderByDescending(constructor => constructor.GetParameters().Length))
        {
            var needed = constructor.GetParameters();
            // A default value is taken as it is, even where Find would have something. The others
            // are sought one level deeper.
            var found = needed.Select(parameter => parameter.HasDefaultValue ? parameter.DefaultValue : Find(parameter.ParameterType, depth + 1)).ToArray();
            // Null passes for a parameter with a default and for a value type, where it is the
            // right value of an int?. Any other null rules out this constructor.
            if (!needed.Zip(found).All(pair => pair.Second is not null || pair.First.HasDefaultValue || pair.First.ParameterType.IsValueType))
                continue;
            // An exception thrown by the constructor is not caught, so no shorter one is tried
            // after it.
            var made = constructor.Invoke(found);
            RunningGame.Services.Inject(made);
            return made;
        }
        // The caller takes this as not found, so a constructor that needs this type without a
        // default is passed over in turn.
        return null;
    }

    /// <summary>
    /// Gives an array of one sample, or an empty one when there is none, but not null. A parameter
    /// that asks for a list is therefore always met: strings give one "Sample", while elements of
    /// type int? give an empty array.
    /// </summary>
    static Array MakeList(Type element, int depth)
    {
        var sample = Find(element, depth + 1);
        var list = Array.CreateInstance(element, sample is null ? 0 : 1);
        if (sample is not null) list.SetValue(sample, 0);
        return list;
    }

    /// <summary>None for what is no plain list.</summary>
    static Type? ElementOf(Type type)
    {
        if (type.IsArray) return type.GetElementType();
        // Only the first type argument is considered. The test below then asks whether an array of
        // it would fit: IReadOnlyList of a quest takes an array of quests and gives the quest,
        // while List and Dictionary do not and give null.
        var element = type.IsGenericType ? type.GetGenericArguments()[0] : null;
        return element is not null && type.IsAssignableFrom(element.MakeArrayType()) ? element : null;
    }

    /// <summary>The content hands out its lists by properties and by methods that ask for nothing.</summary>
    static object? FindInContent(Type type) => new object[] { RunningGame.Content.GetGameData(), RunningGame.Content.GetShopData(), RunningGame.Content.GetStoryProvider() }
        .SelectMany(source => source.GetType().GetMethods()
            .Where(method => method.GetParameters().Length == 0 && method.ReturnType.IsAssignableTo(typeof(IEnumerable<>).MakeGenericType(type)))
            .Select(method => FindAmong((IEnumerable?)method.Invoke(source, null) ?? Array.Empty<object>(), type)))
        .FirstOrDefault(definition => definition is not null);

    /// <summary>
    /// Null entries are passed over, since IsInstanceOfType is false for them. The result is null
    /// when nothing fits.
    /// </summary>
    static object? FindAmong(IEnumerable things, Type type) => things.Cast<object>().FirstOrDefault(type.IsInstanceOfType);
}
