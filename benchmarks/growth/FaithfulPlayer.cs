namespace Corvel.Benchmarks;

using System.Security.Cryptography;
using System.Text;
using System.Text.RegularExpressions;

/// <summary>
/// Wins the story in some days, summons with two table tokens a day, empties the wireless three times, and makes one hero of each
/// craft as good as can be. With habits of their own, players earn more from then on: tasks pay the tokens, and more than those.
/// </summary>
class FaithfulPlayer
{
    const int TokensADay = 2, VisitsADay = 3;
    const string Summoning = "FriendsAndNeighbours", Portraits = "Shard_TornPortrait";
    static readonly long s_betweenVisits = (long)TimeSpan.FromHours(24.0 / VisitsADay).TotalMilliseconds;
    static readonly EquipmentSlot[] s_places = [EquipmentSlot.Head, EquipmentSlot.Torso, EquipmentSlot.Hands, EquipmentSlot.Legs];

    readonly PlayerSession session;
    readonly string[] chosen;
    readonly Habits habits;
    readonly int daysOfStory;
    readonly Shopper shopper;
    readonly DailyWork work;
    int missionsWon, today, lastLevelDay;
    readonly OrderedDictionary<string, int> steps = new()
    {
        ["promotion"] = 0, ["excellent"] = 0, ["ultra"] = 0, ["dressed"] = 0, ["sixty"] = 0, ["track"] = 0, ["last level"] = 0,
    };

    /// <param name="luck">Another number lets other heroes come.</param>
    public FaithfulPlayer(Habits habits = Habits.None, IContentManager? content = null, int luck = 0, int daysOfStory = 10)
    {
        session = new(content: content ?? ShippedContent.Load(), time: PlayerSession.Start + luck);
        this.habits = habits;
        this.daysOfStory = daysOfStory;
        shopper = new(session, Do);
        work = new(session, habits, shopper, Do);
        session.Run(new InitializeBrenmoorHeroModelCommand(Player));
        session.Run(new RegisterDiaryModelSideDependenciesCommand(Player, Player.AvailabilityResolver));
        chosen = [.. Heroes.Definitions.Where(hero => hero.Tier == Tier.Awesome).Select(hero => hero.Id)];
    }

    /// <summary>The day of each, counted from 1; 0 for what has not happened.</summary>
    public IReadOnlyDictionary<string, int> Steps => steps;

    public int Refused { get; private set; }

    public int TrackLevel => IsOnTrack ? BrenmoorHeroUtilities.CalculateBrenmoorHeroLevel(Track.CurrentRosterLevel, Track.MinLevel) : 0;

    /// <summary>On how many days there was too little of each currency for the next level of the long road.</summary>
    public OrderedDictionary<string, int> DaysWithout { get; } = new() { ["Coins"] = 0, ["Xp"] = 0, ["Dust"] = 0 };

    /// <summary>The most days between two levels of the long road, with those that the next one has taken so far, and which level it was.</summary>
    public (int Days, int Level) LongestWait { get; private set; }

    public PlayerModel Player => session.Player;

    protected PlayerInventory Inventory => session.Inventory;

    protected StoryProgressModel Story => Player.StoryProgressModel;

    BrenmoorHeroModel Track => Player.BrenmoorHeroModel!;

    bool IsOnTrack => Track.IsOnBrenmoorHeroTrack;

    IContentManager Content => session.Content;

    ICharacterProvider Heroes => Content.GetCharacterProvider();

    protected IEnumerable<InventoryItem> Roster => Inventory.Characters.Cast<InventoryItem>();

    /// <summary>The hash of all that is saved. Only the token for support is drawn anew for each player.</summary>
    public string DescribeState()
    {
        var saved = Regex.Replace(Encoding.Latin1.GetString(session.Save()), "\"LocatorToken\":\"[^\"]*\"", "");
        return Convert.ToHexStringLower(SHA256.HashData(Encoding.Latin1.GetBytes(saved)))[..16];
    }

    public void Play(int day)
    {
        today = day;
        WinMissions(day);
        if (day > daysOfStory) work.Do(day - daysOfStory - 1, IsOnTrack);
        if (day > daysOfStory && habits.HasFlag(Habits.Tasks))
        {
            work.Shop(IsOnTrack);
            shopper.Summon();
        }
        else
        {
            SummonWithTokens();
        }
        ListenAllDay();
        ImproveHeroes();
        Remember(day);
    }

    /// <summary>Opens the next mission of the story, as far as the choice of the team.</summary>
    public void EnterMission()
    {
        if (Story.DefaultDifficultyProgress.ChapterIsCompleted)
            Do(new UpdateStoryChapterProgressCommand(Story, Inventory, Player));
        Do(new InitializeCurrentStoryMissionCommand(Player.CurrentMission, Story, Player));
    }

    /// <summary>The fight itself is another benchmark.</summary>
    public void WinMission()
    {
        Do(new Script(context =>
        {
            Player.CurrentMission.SetBattleResult(new(EndCondition.Victory));
            Story.UpdateStoryProgress(
                Story.DefaultDifficultyChapter, Story.DefaultDifficultyMission, context.GetStoryProvider(), Player.AvailabilityResolver,
                Player.GetRequiredSingleton<IDiaryAvailabilityResolver>());
        }));
        Do(new ClaimCurrentMissionRewardsCommand(Player.CurrentMission, Inventory));
    }

    public void ImproveHeroes()
    {
        OpenPortraitsAndHampers();
        Promote();
        Dress();
        TrainHeroes();
    }

    // --- What comes in ---

    /// <summary>The first evening is long: it takes the whole first chapter.</summary>
    void WinMissions(int day)
    {
        var stories = Content.GetStoryProvider();
        var wanted = Math.Min(stories.GetMissionDefinitions().Count, Math.Max(stories.GetChapterMissionCount(1), stories.GetMissionDefinitions().Count * day / daysOfStory));
        for (; missionsWon < wanted; missionsWon++)
        {
            EnterMission();
            WinMission();
        }
    }

    protected void SummonWithTokens()
    {
        session.Give("GamerToken", TokensADay);
        for (var token = 0; token < TokensADay; token++)
            Do(new GachaOnePullCommand(Inventory, Player.GachaModel, Player.EventRuleBrokerModel, Player.AvailabilityResolver, Player, Summoning, useCostA: true));
    }

    protected void ListenAllDay()
    {
        for (var visit = 0; visit < VisitsADay; visit++)
        {
            session.Services.Time += s_betweenVisits;
            ListenToWireless();
        }
    }

    void ListenToWireless()
    {
        var name = Content.GetConfigProvider().GetBasicGeneratorName();
        if (!Player.IsFeatureUnlocked(FeatureUnlock.ResourceGenerator)) return;
        var wireless = Player.ResourceGenerator.GetGenerator(name)!;
        wireless.UpdateTime(session.Services.Time);
        if (wireless.CanClaimRewards(session.Services.Time, Content.GetGameData(), out _))
            Do(new ClaimResourceGeneratorRewardsCommand(Player, name, Player.EventRuleBrokerModel));
        if (wireless.CanUpgrade(Content.GetGameData(), Inventory, out _))
            Do(new UpgradeResourceGeneratorCommand(Player, name));
        Collect();
    }

    void OpenPortraitsAndHampers()
    {
        foreach (var thing in Inventory.Entries.Where(item => item.ItemType is ItemType.Shard or ItemType.ResourceGenerator).ToList())
        {
            var amount = (int)thing.MaxUseCount(Inventory);
            if (amount == 0) continue;
            if (thing.DefinitionId == Portraits) Do(new ClaimShardItemCommand(Player.Rewards!, Inventory, thing, Player.GachaModel, Player.AvailabilityResolver, Player, amount));
            else Do(new ClaimResourceGeneratorItemCommand(Player, thing, amount));
        }
        Collect();
    }

    void Collect()
    {
        if (Player.Rewards is { Count: > 0 }) Do(new ClaimGenericRewardsCommand(Player));
    }

    // --- What becomes of it ---

    /// <summary>As many stars as the roster allows; what the others had learned comes back.</summary>
    void Promote()
    {
        if (!Player.IsFeatureUnlocked(FeatureUnlock.CharacterPromotion)) return;
        foreach (var best in chosen)
        {
            while (new StarPlan(Roster, best, Upgrades).FindNext() is { } step) Do(new RarityUpCharacterModelCommand(Player, [step]));
        }
        Collect();
    }

    void Dress()
    {
        if (!Player.IsFeatureUnlocked(FeatureUnlock.Equipment)) return;
        foreach (var hero in Best)
        {
            foreach (var place in s_places)
            {
                var worn = hero.GetEquipmentAtSlot(place);
                var better = Inventory.Equipment.Cast<InventoryItem>()
                    .Where(piece => piece.EquipmentSlot == place && piece.Faction == hero.Faction && !piece.IsEquipped && piece.Rarity > (worn?.Rarity ?? Rarity.None))
                    .MaxBy(piece => piece.Rarity);
                if (better is null) continue;
                if (worn is not null) Do(new UnequipItemCommand(hero, Player, place));
                Do(new EquipItemCommand(Inventory, hero, better, Player, place));
            }
        }
    }

    /// <summary>Evenly, the weakest first; later all together.</summary>
    void TrainHeroes()
    {
        if (Player.IsFeatureUnlocked(FeatureUnlock.BrenmoorHero) && Track.CanEnterBrenmoorHeroLevelUpTrack(Inventory))
        {
            Do(new EnterBrenmoorHeroLevelUpTrackCommand(Player));
            lastLevelDay = today;
        }
        if (IsOnTrack)
        {
            ClimbTogether();
            return;
        }
        while (Best.Where(hero => hero.CanLevelUp(Content, Inventory, Upgrades) == LevelUpValidationResult.Ok).MinBy(hero => hero.Level) is { } weakest)
            Do(new LevelUpCharacterCommand(Inventory, Player, weakest, Player.EventRuleBrokerModel));
    }

    void ClimbTogether()
    {
        if (Track.CurrentRosterLevel < Track.MaxLevel && today - lastLevelDay > LongestWait.Days) LongestWait = (today - lastLevelDay, TrackLevel + 1);
        while (Track.GetLevelUpValidationResult(Inventory, Content) == LevelUpValidationResult.Ok)
        {
            Do(new LevelUpBrenmoorHeroRosterCommand(Player));
            lastLevelDay = today;
        }
        if (Track.CurrentRosterLevel == Track.MaxLevel) return;
        foreach (var cost in Upgrades.FindLevelDefinition(Track.CurrentRosterLevel + 1)!.Cost)
            if (Inventory.GetAmountWithDefinitionId(cost.DefinitionId) < cost.AbsAmount) DaysWithout[cost.DefinitionId]++;
    }

    ICharacterUpgradeProvider Upgrades => Player.CreateCharacterUpgradeProvider(Content);

    /// <summary>The furthest copy of each chosen hero who has turned up.</summary>
    protected virtual List<InventoryItem> Best => [.. chosen.Select(id => Roster.Where(hero => hero.DefinitionId == id).MaxBy(hero => hero.Rarity)).OfType<InventoryItem>()];

    void Remember(int day)
    {
        var best = Best;
        Note("promotion", Roster.Any(hero => hero.Rarity > Upgrades.GetStartingRarity(hero.Tier)));
        Note("excellent", best.Exists(hero => hero.Rarity >= Rarity.Excellent));
        Note("ultra", best.Exists(hero => hero.Rarity >= Rarity.Ultra));
        Note("dressed", best.Count == chosen.Length && best.TrueForAll(hero => s_places.All(place => hero.GetEquipmentAtSlot(place) is not null)));
        Note("sixty", best.Count == chosen.Length && best.TrueForAll(hero => hero.Level >= Track.MinLevel));
        Note("track", IsOnTrack);
        Note("last level", IsOnTrack && Track.CurrentRosterLevel == Track.MaxLevel);

        void Note(string step, bool isDone)
        {
            if (isDone && steps[step] == 0) steps[step] = day;
        }
    }

    protected void Do(ModelCommand command)
    {
        try
        {
            session.Run(command);
        }
        catch (SdkException refusal)
        {
            if (Refused++ == 0) Console.Error.WriteLine(refusal);
        }
    }
}
