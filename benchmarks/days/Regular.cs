/*
 * Simulates a daily player by sending the game's own commands through a PlayerSession. The
 * constructor fights a set of sample battles once; after that Live plays one evening, opening a
 * session from the last save, going through the day's steps and saving again. Commands pass
 * through Do, which notes a refusal and goes on, and Collect wraps those steps whose income is to
 * be counted. Live must be called with rising times, since the resets depend on the clock.
 */
namespace Corvel.Benchmarks;

using System.Text;
using System.Text.RegularExpressions;
using Corvel.DevTools;
using Corvel.Model.EventQuests;
using Corvel.Model.ResourceGenerator;
using Corvel.Model.Shop;
using Orlend.Sdk.ModelFramework;

/// <summary>
/// Somebody who has finished the story and comes once a day: fights until the day's tasks are done, which three victories should
/// do, collects everything, spends the windmills at the fair and all diamonds on summons. The game is saved and closed each night.
/// </summary>
sealed partial class Regular
{
    /// <summary>
    /// MostBattles limits one evening, so a task that battles cannot finish does not hold the loop
    /// in Fight. HeroLevel applies only to the team of the sample battles, not to the heroes this
    /// player owns.
    /// </summary>
    const int MostBattles = 10, HeroLevel = 32;

    readonly IContentManager content;
    /// <summary>
    /// The game events of each sample battle. Fight replays them instead of fighting anew, which
    /// makes years of days affordable.
    /// </summary>
    readonly IReadOnlyList<GameEventEntry[]> reports;
    readonly string[] currencies;
    /// <summary>
    /// Replaced every evening along with the shopper. Player and Inventory therefore read through
    /// it each time, and nothing taken from them may be kept for the next day.
    /// </summary>
    PlayerSession session = null!;
    Shopper shopper = null!;
    /// <summary>
    /// Null until the first evening has ended, which is also how Live knows a new player.
    /// </summary>
    byte[]? saved;

    public Regular(IContentManager content)
    {
        this.content = content;
        reports = FightLastMissions(new(content));
        currencies = [.. content.GetGameData().CurrencyDefinitions.Select(currency => currency.Id)];
    }

    /// <summary>What was given, in the order of the content. What was bought for other currencies counts when it came from the fair.</summary>
    public OrderedDictionary<string, long> Collected { get; } = [];

    public int Summons { get; private set; }

    public int Battles { get; private set; }

    /// <summary>Days on which the market had no gift, or a daily chest stayed closed.</summary>
    public int EmptyDays { get; private set; }

    /// <summary>What the game said to commands that should have worked.</summary>
    public List<string> Refusals { get; } = [];

    /// <summary>A hash of the whole saved player, but for the token by which support finds one: that is drawn by lot.</summary>
    public ulong State
    {
        // Needs at least one lived day, as there is no save to hash before that.
        get
        {
            var hash = new StateHash();
            foreach (var letter in SupportToken().Replace(Encoding.UTF8.GetString(saved!), "")) hash.Add(letter);
            return hash.Value;
        }
    }

    /// <summary>The stalls of the market whose goods may change.</summary>
    public StallWatch Today { get; } = new("Today");

    public StallWatch Week { get; } = new("Week");

    /// <summary>What a day gives on average, by currency.</summary>
    public static IReadOnlyDictionary<string, double> MeasureDay(IContentManager content)
    {
        // Twelve whole weeks, so each weekday counts equally often and weekly pay is not over- or
        // underweighted.
        const int Days = 84;
        var regular = new Regular(content);
        for (var day = 0; day < Days; day++) regular.Live(DaysBenchmark.GetEvening(day));
        // A currency that was never gained has no entry, rather than a zero.
        return regular.Collected.ToDictionary(pay => pay.Key, pay => (double)pay.Value / Days);
    }

    PlayerModel Player => session.Player;

    PlayerInventory Inventory => Player.MainInventory;

    public void Live(long time)
    {
        session = new(saved, content, time, disableAnalytics: true);
        // The shopper sends its commands through Do as well, so refused purchases and summons end
        // up in Refusals too.
        shopper = new(session, Do);
        if (saved is null) FinishStory();
        BeginDay(time);
        var hadGift = false;
        Collect(() => hadGift = TakeGifts(time));
        // Fight and Grow stay outside Collect, so what they bring in directly is not counted; the
        // rewards of the tasks they fulfil are, in CollectTasks.
        Fight();
        Grow();
        Collect(CollectTasks);
        Collect(SpendWindmills);
        Summons += shopper.Summon();
        Promote();
        // Summons and purchases may have been the last thing that a task asked for.
        Collect(CollectTasks);
        // Asked only after the last round of claims, which may still open a chest. One unclaimed
        // daily chest is enough; chests of other cycles are not looked at.
        if (!hadGift || Player.TaskListModel.TaskChestModels.Any(chest => chest.Definition!.ChestRewardType == CyclicTaskType.Daily && !chest.Claimed))
            EmptyDays++;
        saved = session.Save();
    }

    void FinishStory()
    {
        var story = content.GetStoryProvider();
        // The last chapter's number is the chapter count, so this reaches the last mission of the
        // last chapter. The achievements are caught up afterwards, because they go by the progress
        // made here.
        Do(new ReachMissionCommand(Player, story.ChapterDefinitionCount, story.GetChapterMissionCount(story.ChapterDefinitionCount), isChapterCompleted: true));
        Do(new CatchupAchievementTasksCommand(Player.TaskListModel, Inventory, Player.AvailabilityResolver));
    }

    // --- The day ---

    /// <summary>As the game does at its start: whatever is due starts over, and only then is the player greeted.</summary>
    void BeginDay(long time)
    {
        // Refill has already restocked the stalls when it returns, so each watch sees the new
        // goods before anything is bought. Monthly stalls are refilled but not watched.
        foreach (var cycle in shopper.Refill())
        {
            if (cycle == ProductRecurringType.Daily) Today.Look(shopper);
            if (cycle == ProductRecurringType.Weekly) Week.Look(shopper);
        }
        if (Player.TaskListModel.ShouldReset(time)) Do(new HandleResetCycleCommand(Player.TaskListModel, Inventory));
        Do(new CleanExpiredBattlepassesCommand(Player.BattlepassModel, Inventory, Player.Inbox));
        Do(new InitializeBattlePassesCommand(Player.BattlepassModel, Player.AvailabilityResolver));
        Do(new ResetRecurringBattlepassesCommand(Player.BattlepassModel, Inventory, Player.AvailabilityResolver, Player.Inbox));
        Do(new CleanObsoleteEventQuestsCommand(Player.EventQuestsListModel));
        Do(new CleanExpiredEventQuestsCommand(Player.EventQuestsListModel, Inventory, Player.EventRuleBrokerModel, Player.Inbox));
        Do(new InitializeEventQuestsCommand(Player.EventQuestsListModel, Inventory, Player.AvailabilityResolver, Player.EventRuleBrokerModel));
        Do(new ResetRecurringEventQuestCommand(Player.EventQuestsListModel, Inventory, Player.AvailabilityResolver, Player.EventRuleBrokerModel, Player.Inbox));
        // Must come before the passes below: their count of regular days is taken from the same
        // LoginModel.
        Do(new SendDailyLoginEventCommand(Player.EventRuleBrokerModel, Player.LoginModel));
        foreach (var pass in content.GetShopData().GetAllAvailableBattlepasses(Player.AvailabilityResolver, time))
        {
            // Premium rewards are unlocked by coming often enough: where 5 days are required, a
            // count of 4 still waits and 5 unlocks. A pass that is already unlocked is left alone.
            if (!Player.BattlepassModel.IsPremiumRewardUnlocked(pass.Id)
                && BattlepassHelper.GetCurrentRegularityCount(Player.LoginModel, Player.BattlepassModel, pass.Definition) >= pass.Definition.RequiredRegularityInDays)
                Do(new UnlockBattlepassPremiumRewardsCommand(Player.BattlepassModel, Player.LoginModel, pass.Id));
        }
    }

    bool TakeGifts(long time)
    {
        // Copied to a list first, since claiming a gift changes what is available while the loop
        // still runs. The letters and presents below are copied for the same reason.
        foreach (var gift in GiftHelper.GetAvailableGiftDefinitions(content.GetShopData(), Player.AvailabilityResolver, Inventory.AsBlackboard(), time).ToList())
            Do(new ClaimGiftCommand(Inventory, Player.AvailabilityResolver, gift.Id));
        Do(new DeliverLettersCommand(Player));
        foreach (var letter in Player.Inbox.Items!.ToList())
            Do(new ClaimInboxMessageRewardCommand(Player, letter.Id));
        Do(new DeleteClaimedInboxMessagesCommand(Player));
        // Only these free products decide the result; gifts and letters do not. Situational offers
        // are left out, so they cannot hide a day on which the regular market had nothing to give.
        var presents = shopper.OnSale.Where(product => product.IsFree && product.ShopSectionId != ShopAvailability.SituationalOfferSectionId).ToList();
        foreach (var present in presents) Do(new ConsumeFreeShopProductCommand(Player, present.Id, Player.EventRuleBrokerModel));
        return presents.Count > 0;
    }

    void Fight()
    {
        // The tasks are asked again before every battle, so the evening ends as soon as the last
        // of them is done.
        for (var fought = 0; fought < MostBattles && Player.TaskListModel.TaskModels.Exists(IsFoughtFor); fought++)
        {
            // Battles is never set back, so the rotation goes on from one evening to the next:
            // with 20 reports, the 21st battle replays the first.
            var report = reports[Battles++ % reports.Count];
            // Wrapped in a command so that the events reach the session in the same way as
            // everything else, with refusals noted.
            Do(new Script(_ => Player.EventRuleBrokerModel.EnterGameEventEntries(report)));
        }
    }

    /// <summary>Tasks that battles do, and that are not done.</summary>
    bool IsFoughtFor(CyclicTaskModel task) => task.Definition is { TaskType: CyclicTaskType.Daily, RuleEvent: GameEvent.CombatEnded or GameEvent.GemsMatchedOrActivated or GameEvent.GemMatchesCreated }
        && !task.GetCompleted(Inventory.AsBlackboard());

    /// <summary>What tasks ask for besides battles. What the wireless gives does not count as collected.</summary>
    void Grow()
    {
        Do(new ClaimResourceGeneratorRewardsCommand(Player, content.GetConfigProvider().GetBasicGeneratorName(), Player.EventRuleBrokerModel));
        var upgrades = content.GetCharacterUpgradeProvider();
        // The lowest hero is looked up anew each time, so the same one may be raised twice. Heroes
        // at the highest level of their rarity are passed over, and if none is left nothing is
        // sent.
        for (var i = 0; i < 2; i++)
            if (Inventory.Characters.Where(hero => hero.Level < upgrades.GetMaxLevel(hero.Rarity)).MinBy(hero => hero.Level) is InventoryItem youngest)
                Do(new LevelUpCharacterCommand(Inventory, Player, youngest, Player.EventRuleBrokerModel));
        // The pattern matches only when two pieces were found: the first is upgraded and the
        // second is given up for it. With one piece or none the step is skipped.
        if (Inventory.Equipment.Where(piece => piece is { Level: 1, Rarity: Rarity.Good }).Take(2).ToList() is [InventoryItem piece, InventoryItem scrap])
            Do(new UpgradeEquipmentCommand(piece, [scrap], 0, Inventory, Player.EventRuleBrokerModel));
    }

    void CollectTasks()
    {
        var (tasks, board) = (Player.TaskListModel, Inventory.AsBlackboard());
        var fair = Player.EventQuestsListModel.EventList;
        // The order of the claims matters: chests and pass milestones are checked against the
        // inventory, which the task rewards have filled by then. The tasks are copied into one
        // list first, so that a claim cannot disturb the loop.
        foreach (ITaskModel task in (IEnumerable<ITaskModel>)[.. tasks.TaskModels, .. fair.SelectMany(quest => quest.TaskModels!)])
            if (task.IsClaimable(board)) Do(new ClaimTaskRewardsCommand(task, Inventory));
        // An achievement may be claimable again right after a claim, so it is asked until it no
        // longer is.
        foreach (var achievement in tasks.Achievements)
            while (achievement.IsClaimable(board)) Do(new ClaimTaskRewardsCommand(achievement, Inventory));
        foreach (var chest in tasks.TaskChestModels)
            if (chest.IsClaimable(Inventory)) Do(new ClaimCyclicTaskChestRewardsCommand(chest, Inventory, Player));
        foreach (var quest in fair)
            if (quest.IsClaimable(board, content))
                Do(new ClaimEventQuestFinalRewardsCommand(Player.EventQuestsListModel, quest.EventId, Inventory));
        if (Player.Rewards is { Count: > 0 }) Do(new ClaimGenericRewardsCommand(Player));
        foreach (var pass in content.GetShopData().GetAllAvailableBattlepasses(Player.AvailabilityResolver, session.Services.Time))
        foreach (var milestone in pass.Milestones)
        foreach (var reward in new[] { milestone.FreeReward, milestone.PremiumReward })
        {
            // Free and premium rewards are tried alike. A pass unlocked in BeginDay can thus pay
            // out its premium side the same evening.
            if (BattlepassHelper.IsMilestoneRewardClaimable(pass.Definition, reward, Player.BattlepassModel, Inventory, milestone.RequiredCurrencyAmount))
                Do(new ClaimBattlepassMilestoneRewardCommand(Player.BattlepassModel, Inventory, Player.AvailabilityResolver, milestone.Id, reward.RewardType));
        }
    }

    void SpendWindmills()
    {
        // The order decides who gets the windmills: BuyAll takes one product until its limit or
        // the purse is reached, and the next has to do with the rest. Products without a price
        // item fail the comparison and drop out.
        foreach (var product in shopper.OnSale.Where(product => product.FirstItemFromPrice?.DefinitionId == "EventToken").OrderBy(product => product.SortOrder).ToList())
            shopper.BuyAll(product);
    }

    /// <summary>Doubles make room for each other.</summary>
    void Promote()
    {
        // Accepts every promotion that is proposed; when there is none, no command is sent.
        if (Player.GetRequiredSingleton<IAutoPromotionManager>().TryCreatePromotions(out var steps, _ => true))
            Do(new RarityUpCharacterModelCommand(Player, [.. steps.Cast<RarityUpStep>()]));
    }

    // --- Helpers ---

    [GeneratedRegex("\"LocatorToken\":\"[^\"]*\"")]
    private static partial Regex SupportToken();

    /// <summary>
    /// Counts the net rise of each currency over the whole step. If windmills go from 50 to 10 and
    /// diamonds from 0 to 300, diamonds gain 300 and windmills stay as they were, so spending never
    /// lowers Collected.
    /// </summary>
    void Collect(Action claims)
    {
        var before = CountMoney();
        claims();
        var after = CountMoney();
        foreach (var id in currencies)
            if (after.GetValueOrDefault(id) - before.GetValueOrDefault(id) is > 0 and var more)
                Collected[id] = Collected.GetValueOrDefault(id) + more;
    }

    /// <summary>
    /// A currency the player does not hold is missing here, and Collect reads it as 0. Each may
    /// appear once only, as ToDictionary throws on a second.
    /// </summary>
    Dictionary<string, long> CountMoney() => Inventory.Currencies.ToDictionary(currency => currency.DefinitionId, Inventory.GetItemAmount);

    void Do(ModelCommand command)
    {
        // One refused command must not end a run of years, so any exception is caught and the day
        // goes on. DaysBenchmark turns a filled list into a failing exit code.
        try
        {
            session.Run(command);
        }
        catch (Exception refusal)
        {
            Refusals.Add($"{command.GetType().Name}: {refusal.GetBaseException().Message}");
        }
    }

    /// <summary>What real battles tell tasks, fought by the automatic player with the first heroes.</summary>
    static List<GameEventEntry[]> FightLastMissions(Arena arena)
    {
        var team = new NewPlayer(arena).Team;
        // Takes the later half of the missions: of 41, the first 20 are skipped and 21 fought. The
        // seeds are fixed, 1 for the first and so on, so that runs over the same content can be
        // compared by State.
        return [.. arena.Missions.Skip(arena.Missions.Count / 2).Select((mission, seed) =>
            new MissionBattle(arena, arena.Prepare(mission), arena.CreateTeam(team, HeroLevel), seed + 1).Play().Deeds)];
    }
}
