/*
 * Checks the errand board through its life: refreshing fills the places, heroes are dispatched,
 * time passes, and a claim pays out and frees them. Tests move the clock by hand and send the same
 * commands as a player would, while Put lays a known errand into a place where a random one would
 * blur the result. Player and Board read through the session field, so after a test replaces the
 * session with one built from its save, they show the restored state. CreateContent supplies small
 * tables whose numbers the expectations depend on.
 */
namespace Corvel.Model.Tests.Meta;

/// <summary>Days begin at six, errands come every eight hours. Agnes is green, Marta red; both begin as Good.</summary>
public sealed class BulletinBoardTests
{
    const long Hour = 3_600_000;

    /// <summary>At 09:00 UTC.</summary>
    const long Morning = 1_799_053_200_000;

    PlayerSession session = new(content: CreateContent(), time: Morning);

    PlayerModel Player => session.Player;

    BulletinBoardModel Board => Player.BulletinBoardModel;

    /// <summary>Device and service must write the same errands.</summary>
    [Fact]
    public void AMomentDecidesWhatIsOnTheBoard()
    {
        // This is 05:00 UTC, four hours before Morning and thus before the day begins at six.
        session.Services.Time = 1_799_038_800_000;
        Refresh();
        // Level, factions, rarities, reward and story are all pinned, so a change in how errands
        // are drawn shows up here.
        Assert.Equal(
            ["1 L Good c 3", "1 R Good a 4", "1 G Good a 5", "3 R,G,G Great,Good,Good a 6", "2 B,B Good,Good a 7"],
            Board.Quests.OfType<ITimedQuest>().Select(quest => $"{quest.QuestLevel} {string.Join(",", quest.Requirements.Factions)} "
                + $"{string.Join(",", quest.Requirements.Rarities)} {quest.RewardsId} {quest.RandomStoryId}"));
    }

    [Fact]
    public void AnErrandKeepsItsHeroesUntilItIsPaid()
    {
        Put(0, FactionColor.R);
        Put(1, FactionColor.R);
        Refuses("do not meet", 0, "Agnes");
        // Marta would suit the errand, but one hero cannot take two places in it.
        Refuses("already in use", 0, "Marta", "Marta");
        Dispatch(0, "Marta");
        Refuses("already in use", 1, "Marta");
        RefusesClaim(0);

        // Exactly one hour later the errand of level 1 is complete, and its state must have
        // survived saving.
        session = new(session.Save(), CreateContent(), Morning + Hour);
        Refuses("do not meet", 1, "Agnes");
        // A gem already waits among the rewards, to show that the claim adds its 5 gold and does
        // not replace what is there.
        session.Run(_ => Player.Rewards!.Receive(InventoryParser.CreateLocalOnlyInventoryFromString("Currency{Gem(1)}", session.Content, null)));
        session.Send(new ClaimQuestRewardsCommand(Player, Board, Player.EventRuleBrokerModel, 0));
        RefusesClaim(0);
        Assert.Equal((5, 1), (Player.Rewards!.GetAmountWithDefinitionId("Gold"), Player.Rewards.GetAmountWithDefinitionId("Gem")));
        // Paying has set Marta free; before it, the same dispatch was refused.
        Dispatch(1, "Marta");
    }

    /// <summary>Hours after nine. What somebody is away for, or waits to be paid for, stays.</summary>
    [Theory]
    [InlineData(5, "Inactive Active OnCooldown")]
    [InlineData(5.0001, "Inactive Completed new")]
    [InlineData(21.0001, "new Completed new")]
    public void PlacesAreFilledThreeTimesADay(double hours, string expected)
    {
        Refresh();
        Put(0, FactionColor.R);
        // A long errand takes 5 hours and 1 ms, so it is still active at exactly 14:00 and
        // completed a moment later.
        Put(1, FactionColor.R, isLong: true);
        Put(2, FactionColor.G);
        Dispatch(2, "Agnes");
        Dispatch(1, "Marta");
        session.Services.Time += Hour;
        session.Send(new ClaimQuestRewardsCommand(Player, Board, Player.EventRuleBrokerModel, 2));
        // Copied, so that places refilled later can be told from those that kept their errand.
        var before = Board.Quests.ToList();

        // Five hours after nine is 14:00, when the cooldown of place 2 runs out, and 21 hours is
        // 06:00 of the next day, when the untouched errand in place 0 is replaced too. The change
        // comes just after the boundary, not on it: 0.0001 hours are 360 ms.
        session.Services.Time = Morning + (long)(hours * Hour);
        Refresh();
        Assert.Equal(expected, string.Join(" ", Enumerable.Range(0, 3).Select(
            slot => Board.Quests[slot] == before[slot] ? Board.Quests[slot]!.QuestState.ToString() : "new")));
    }

    /// <summary>Whoever has set the clock ahead and back again must not wait until it is that late.</summary>
    [Fact]
    public void AClockThatRanAheadIsForgotten()
    {
        // 8760 hours are 365 days. The errands and the dispatch are stamped with that time before
        // the clock goes back.
        session.Services.Time += 8760 * Hour;
        Refresh();
        Put(0, FactionColor.R);
        Put(1, FactionColor.R);
        Dispatch(0, "Marta");
        session = new(session.Save(), CreateContent(), Morning);
        Refresh();
        var waiting = Board.Quests[1];
        // This is 07:00 of the next day, past the turn at six. Judged by the old stamps, Marta
        // would be away for another year and place 1 would not be refilled.
        session.Services.Time += 22 * Hour;
        Refresh();
        Assert.Equal((QuestState.Completed, false), (Board.Quests[0]!.QuestState, Board.Quests[1] == waiting));
    }

    [Theory]
    [InlineData(0, 1, 5)]
    [InlineData(2, 2, 6)]
    [InlineData(7, 3, 6)]
    public void ThanksRaiseTheBoard(int thanks, int level, int errands)
    {
        Refresh();
        // The points are the configured upgrade token. The board rises at the next refresh, which
        // also fills the sixth place that opens with level 2.
        if (thanks > 0) session.Give("Points", thanks);
        Refresh();
        Assert.Equal((level, errands), (Board.BoardLevel, Board.Quests.Count(quest => quest is not null)));
    }

    /// <summary>The errand took an hour; whoever comes more than another hour late finds the next at once.</summary>
    [Theory]
    [InlineData(2 * Hour, QuestState.OnCooldown)]
    [InlineData(2 * Hour + 1, QuestState.Inactive)]
    public void WhoeverComesLateNeedNotWaitAgain(long after, QuestState state)
    {
        Refresh();
        Put(0, FactionColor.R);
        Dispatch(0, "Marta");
        // Two hours are one for the errand and one of waiting, which equals the configured limit
        // and still leads to a cooldown; one millisecond more exceeds it.
        session.Services.Time += after;
        session.Send(new ClaimQuestRewardsCommand(Player, Board, Player.EventRuleBrokerModel, 0));
        Assert.Equal(state, Board.Quests[0]!.QuestState);
    }

    [Theory]
    [InlineData("G,G,L", "Great,Good,Good", "G Good,L Awesome", "G", "Good")]
    [InlineData("R", "Good,Excellent", "R Rad", "", "Good")]
    [InlineData("R", "Good", "R Good,B Good,D Rad", "", "")]
    public void TheWeakestTakeThePlacesThatTheyCan(string factions, string rarities, string heroes, string factionsLeft, string raritiesLeft)
    {
        // Each hero takes the most demanding place that he can fill. In the first case Awesome
        // fills Great and Good fills one Good, so one Good is left. In the second, Rad fills
        // Excellent and leaves Good open. In the third there are more heroes than places, which
        // does no harm.
        var requirements = new QuestCharacterSelectionRequirements(Parse<FactionColor>(factions), Parse<Rarity>(rarities));
        var selected = heroes.Split(',').Select(hero => hero.Split(' ')).Select(hero => Stub.Of<ICharacterItem>(
            ("Faction", Enum.Parse<FactionColor>(hero[0])), ("Rarity", Enum.Parse<Rarity>(hero[1])))).ToList();
        Assert.Equal(Parse<FactionColor>(factionsLeft), requirements.GetUnfilledFactions(selected));
        Assert.Equal(Parse<Rarity>(raritiesLeft), requirements.GetUnfilledRarities(selected));
        Assert.Equal(factionsLeft + raritiesLeft == "", requirements.RequirementsMet(selected));

        // An empty string must become an empty list, hence the removed entries; Enum.Parse would
        // throw on an empty name.
        static IEnumerable<T> Parse<T>(string names) where T : struct, Enum =>
            names.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(Enum.Parse<T>);
    }

    void Refresh() => session.Send(new RefreshBulletinBoardCommand(Board, Player.MainInventory));

    /// <summary>
    /// Every such errand asks for one Good hero of the given faction and pays reward a. Only levels
    /// 1 and 3 are used, the ones that CreateContent gives a duration.
    /// </summary>
    void Put(int slot, FactionColor faction, bool isLong = false) => session.Run(_ => Board.SetQuestAt(
        slot, new BulletinBoardQuest(new QuestCharacterSelectionRequirements([faction], [Rarity.Good]), "a", isLong ? 3 : 1, slot + 1, slot)));

    /// <summary>
    /// Heroes are looked up by name among the characters, so naming one twice passes the same
    /// character twice.
    /// </summary>
    void Dispatch(int slot, params string[] heroes) => session.Send(new DispatchQuestCommand(
        Board, Player.EventRuleBrokerModel, slot,
        [.. heroes.Select(hero => Player.MainInventory.Characters.First(character => character.DefinitionId == hero))]));

    /// <summary>
    /// Searches the full text of the exception, so the reason is found even when it sits in an
    /// inner exception.
    /// </summary>
    void Refuses(string reason, int slot, params string[] heroes) =>
        Assert.Contains(reason, Assert.ThrowsAny<Exception>(() => Dispatch(slot, heroes)).ToString());

    void RefusesClaim(int slot) => Assert.Contains("nothing to claim", Assert.ThrowsAny<Exception>(
        () => session.Send(new ClaimQuestRewardsCommand(Player, Board, Player.EventRuleBrokerModel, slot))).ToString());

    static FakeContent CreateContent()
    {
        // Six places at three levels, except that place 5 is missing at level 1: five errands at
        // first and six from level 2 on.
        var slots = string.Join(",", Enumerable.Range(0, 6).SelectMany(slot => Enumerable.Range(1, 3), (slot, level) => (slot, level))
            .Where(place => place.slot < 5 || place.level > 1)
            .Select(place => $"{{'Id': '{place}', 'BoardLevel': {place.level}, 'Slot': {place.slot}, 'LevelWeight1': 50, 'LevelWeight2': 30, 'LevelWeight3': 20}}"));
        // Every reward pays 5 gold at every level, so the payout does not depend on which one is
        // drawn.
        var rewards = string.Join(",", from reward in new[] { ("a", 60), ("b", 30), ("c", 10) }
            from level in Enumerable.Range(1, 3)
            select $"{{'Id': '{reward.Item1}', 'QuestLevel': {level}, 'RewardWeight': {reward.Item2}, 'RewardsRaw': 'Currency{{Gold(5)}}'}}");
        return new FakeContent()
            .WithConfig("BulletinBoard.Upgrade.Token", "Points")
            .WithConfig("BulletinBoard.MaxQuestNameOptions", 12L)
            .WithConfig("BulletinBoard.RefreshImmediatelyAfterWaitMs", Hour)
            .WithGameData($$"""
                'BulletinBoardSlotDefinition': [{{slots}}],
                'BulletinBoardQuestLevelDefinition': [
                  { 'Id': '1', 'QuestLevel': 1, 'TimeToCompleteMs': {{Hour}} }, { 'Id': '3', 'QuestLevel': 3, 'TimeToCompleteMs': {{5 * Hour + 1}} }],
                'BulletinBoardRequirementDefinition': [
                  { 'Id': '1', 'QuestLevel': 1, 'CharacterCount': 1, 'RarityRequirement': ['Good'] },
                  { 'Id': '2', 'QuestLevel': 2, 'CharacterCount': 2, 'RarityRequirement': [] },
                  { 'Id': '3', 'QuestLevel': 3, 'CharacterCount': 3, 'RarityRequirement': ['Great'] }],
                'BulletinBoardRewardDefinition': [{{rewards}}]
                """);
    }
}
