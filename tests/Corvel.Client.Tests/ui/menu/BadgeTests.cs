/*
 * Checks when the menu's badges shine, by changing a joined player's models and asking
 * CorvelHudNotificationHelper again after each change. The helper is asked directly, so no page is
 * opened. Changes to the models go through Run, which wraps them in a command for the pipeline,
 * and Add, SetCoins and the local helpers build on it. Within a test the steps build on each
 * other, so their order matters.
 */
namespace Corvel.Client.Tests.UI.Menu;

public sealed class BadgeTests : IDisposable
{
    readonly ScreenWorld screens = new();
    readonly PlayerModel player;
    readonly CorvelHudNotificationHelper badges;

    public BadgeTests()
    {
        player = screens.Join();
        badges = screens.Services.GetSingleton<CorvelHudNotificationHelper>()!;
        // Without coins no level can be paid, so a badge in a test that leaves this alone has
        // another cause.
        SetCoins(0);
    }

    public void Dispose() => screens.Dispose();

    [Fact]
    public void HeroesShineWhenALevelCanBePaid()
    {
        Assert.False(badges.ShouldShowNotiticationForRoster());
        SetCoins(1000);
        Assert.True(badges.ShouldShowNotiticationForRoster());
    }

    [Fact]
    public void WhoIsFarBehindAndStaysAtHomeDoesNotShine()
    {
        SetCoins(1000);
        var late = Add("Hero_UnaSallow");
        var fighter = player.TeamSelection.GetBattleTeam(BattleTeamKeys.StoryModeKey).Characters.First();
        // She shines while the others are no stronger, which shows that the coins suffice and that
        // the later change comes from the levels.
        Assert.True(badges.ShouldShowLevelUpNotification(late));
        Run(context =>
        {
            // All but these two are raised to level 40, and one more hero joins them. The fighter
            // stays as low as before, so only the place in the story team sets the two apart.
            foreach (var hero in player.MainInventory.Characters.Where(hero => hero != late && hero != fighter).Append(Create(context, "Hero_SibAshdown")))
                hero.SetLevelAndUpdateCharacterNonSerializedFields(40, player.CreateCharacterUpgradeProvider(context.ContentManager));
        });

        Assert.Equal((false, true), (badges.ShouldShowLevelUpNotification(late), badges.ShouldShowLevelUpNotification(fighter)));
    }

    /// <summary>Not for one that is still locked, and not amid another; but always for pay that waits in one.</summary>
    [Fact]
    public void TheMoorShinesForABookThatCanBeBegunAndForPayInOthers()
    {
        Reach(chapter: 3, mission: 1);
        Run(context => new InitializeAdventureModelCommand(player).Execute(context));
        // The badge must already work before the progress models of the campaigns exist, and must
        // stay once they do.
        Assert.True(badges.ShouldShowAdventureNotification());
        Run(context => new CreateAdventureCampaignProgressModelsCommand(player.AdventureModel!).Execute(context));
        Assert.True(badges.ShouldShowAdventureNotification());

        Read("CampaignBread", 60);
        Reach(chapter: 3, mission: 8);
        // One book is begun and only at 60, so no other is offered, though the story has moved on.
        Assert.False(badges.ShouldShowAdventureNotification());
        Read("CampaignBread", 60, hasPay: true);
        Assert.True(badges.ShouldShowAdventureNotification());
        Read("CampaignBread", 100);
        // Bread is finished and its pay is gone, so the badge now stands for Post, which can be
        // begun. Once Post is finished too, nothing is left until pay waits again.
        Assert.True(badges.ShouldShowAdventureNotification());
        Read("CampaignPost", 100);
        Assert.False(badges.ShouldShowAdventureNotification());
        Read("CampaignBread", 100, hasPay: true);
        Assert.True(badges.ShouldShowAdventureNotification());

        void Reach(int chapter, int mission) => Run(_ =>
        {
            var story = player.StoryProgressModel.DefaultDifficultyProgress;
            (story.CurrentChapterNumber, story.CurrentMissionNumber) = (chapter, mission);
        });

        // Sets all three values at once. Leaving out hasPay also takes away pay that an earlier
        // call put there.
        void Read(string id, int part, bool hasPay = false) => Run(_ =>
        {
            var book = player.AdventureModel!.GetCampaignDetailsModel(id).CampaignDetails;
            (book.Started, book.CompletionPercentage, book.HasRewardsWaiting) = (true, part, hasPay);
        });
    }

    [Fact]
    public void ClothesShineForWhomTheyFitAndAreBetterThanWhatIsWorn()
    {
        var (bram, nell) = (Hero("Hero_BramTolliver"), Hero("Hero_NellThorne"));
        var cap = Add("Gear_EmberHead1");
        // The cap is owned but does not shine yet in the chapter where the player begins.
        Assert.False(badges.ShouldShowEquipHeadNotification(bram));

        Run(_ => player.StoryProgressModel.DefaultDifficultyProgress.CurrentChapterNumber = 2);
        // The cap counts for Bram's head only, not for his legs and not for Nell.
        Assert.Equal((true, false, false), (badges.ShouldShowEquipHeadNotification(bram), badges.ShouldShowEquipLegsNotification(bram), badges.ShouldShowEquipHeadNotification(nell)));
        // There are no coins, so this comes from the cap and not from a level.
        Assert.True(badges.ShouldShowNotiticationForRoster());

        Run(_ => bram.SetEquipmentAtSlot(EquipmentSlot.Head, cap));
        // A second cap like the worn one is no better and must not shine. Only EmberHead2 is.
        Add("Gear_EmberHead1");
        Assert.False(badges.ShouldShowEquipHeadNotification(bram));
        Add("Gear_EmberHead2");
        Assert.True(badges.ShouldShowEquipHeadNotification(bram));
    }

    [Fact]
    public void ClothesShineWhenThereIsEnoughForTheirNextLevelBesideThem()
    {
        Run(_ => player.StoryProgressModel.DefaultDifficultyProgress.CurrentChapterNumber = 2);
        var bram = Hero("Hero_BramTolliver");
        var cap = Add("Gear_EmberHead1");
        Assert.False(badges.ShouldShowEquipmentUpgradeNotification(cap));

        Run(_ => bram.SetEquipmentAtSlot(EquipmentSlot.Head, cap));
        // Being worn is not enough: there must also be something to pay the next level with.
        Assert.False(badges.ShouldShowUpgradeHeadNotification(bram));
        var spare = Add("Gear_EmberHead1");
        Assert.True(badges.ShouldShowUpgradeHeadNotification(bram));

        Run(context =>
        {
            // The spare is taken away first, so that the tokens alone have to light the badge.
            player.MainInventory.SetItemAmount(spare, 0);
            var thread = context.ModelService.Create<InventoryItem>();
            thread.InitWithParams(nameof(CurrencyType.EquipmentUpgradeToken), context.ContentManager!);
            player.MainInventory.Add(thread, 10);
        });
        Assert.True(badges.ShouldShowUpgradeHeadNotification(bram));
    }

    [Fact]
    public void WhatWaitsBehindAButtonOfTheHeroesPageShinesOnTheWayThere()
    {
        Run(_ => player.StoryProgressModel.DefaultDifficultyProgress.CurrentChapterNumber = 2);
        Assert.False(badges.HasNotificationForCharacterRoster());
        Run(context =>
        {
            var portrait = context.ModelService.Create<InventoryItem>();
            portrait.InitWithParams("Shard_TornPortrait", context.ContentManager!);
            // Exactly the cost of the claim, the least amount that must shine.
            player.MainInventory.Add(portrait, portrait.ShardClaimCost);
        });
        // The two questions differ: a hero to be claimed counts for the page as a whole, but not
        // for the narrower roster badge.
        Assert.Equal((false, true), (badges.ShouldShowNotiticationForRoster(), badges.HasNotificationForCharacterRoster()));
    }

    /// <summary>
    /// Fails if the player does not own the hero.
    /// </summary>
    InventoryItem Hero(string id) => (InventoryItem)player.MainInventory.Characters.First(hero => hero.DefinitionId == id);

    /// <summary>
    /// The player must already have an entry for Coins, since only its amount is replaced.
    /// </summary>
    void SetCoins(long amount) => Run(_ => player.MainInventory.SetItemAmount(player.MainInventory.Entries.First(item => item.DefinitionId == "Coins"), amount));

    /// <summary>
    /// The item is handed out of the script through a local, so the pipeline has to run the script
    /// before Run returns.
    /// </summary>
    InventoryItem Add(string id)
    {
        InventoryItem? added = null;
        Run(context => added = Create(context, id));
        return added!;
    }

    /// <summary>
    /// Takes the context of a running script, so that it can also be used inside a larger one, as
    /// for Hero_SibAshdown.
    /// </summary>
    InventoryItem Create(ModelCommandContext context, string id)
    {
        var item = context.ModelService.Create<InventoryItem>();
        item.InitWithParams(id, context.ContentManager!);
        player.MainInventory.Add(item, 1);
        return item;
    }

    void Run(Action<ModelCommandContext> script) => screens.Services.GetSingleton<CommandPipeline>()!.ExecuteCommand(new Script(script));
}
