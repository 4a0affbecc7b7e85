namespace Corvel.Benchmarks;

using Corvel.DevTools;
using Corvel.Model.BulletinBoard;

/// <summary>What somebody does from the end of the story on, besides listening to the wireless.</summary>
[Flags]
enum Habits
{
    None = 0,
    Tasks = 1,
    Errands = 2,
    Gate = 4,
    Diaries = 8,
    ClubBoss = 16,
    Moor = 32,
    Market = 64,
    Everything = 127,
}

/// <summary>Earns what a day's work pays: what is won, sold or walked for elsewhere is received here, on average.</summary>
/// <param name="run">Sends a command, and counts what the game refuses.</param>
sealed class DailyWork(PlayerSession session, Habits habits, Shopper shopper, Action<ModelCommand> run)
{
    /// <summary>Every place of the board twice.</summary>
    const int RoundsOfErrands = 2;

    /// <summary>As far as a small club comes.</summary>
    const int ClubBossTier = 4;

    /// <summary>One way across a book of the moor.</summary>
    const int FightsOnTheMoor = 9;

    /// <summary>Two of a week, and one for a valve.</summary>
    const double GateRunsADay = 3 / 7.0;

    /// <summary>Of the heroes at the gate, in the months before the long road and on it.</summary>
    const int LevelBefore = 50, LevelOnTrack = 70;

    readonly Lazy<IReadOnlyDictionary<string, double>> taskPay = new(() => Regular.MeasureDay(session.Content));
    readonly Lazy<IReadOnlyDictionary<string, double>>
        gatePayBefore = new(() => PortalTable.MeasurePay((ContentManager)session.Content, LevelBefore)),
        gatePayOnTrack = new(() => PortalTable.MeasurePay((ContentManager)session.Content, LevelOnTrack));
    readonly string[] diaries = [.. from set in session.Content.GetStoryProvider().GetDiarySetDefinitions()
        where set.Order > 0
        orderby set.Order
        from mission in session.Content.GetStoryProvider().GetMissionDefinitions()
        select session.Content.GetStoryProvider().GetMissionReward(mission, set.Id)];
    readonly string[] moor = [.. session.Content.GetAdventureData().GetAdventureMissionDefinitions().Select(fight => fight.MissionReward)];

    PlayerModel Player => session.Player;

    /// <param name="day">Counted from the first one without the story.</param>
    public void Do(int day, bool isOnTrack)
    {
        if (habits.HasFlag(Habits.Tasks)) ReceiveShare(taskPay.Value, 1, day);
        if (habits.HasFlag(Habits.Errands)) RunErrands(day);
        if (habits.HasFlag(Habits.Gate)) ReceiveShare((isOnTrack ? gatePayOnTrack : gatePayBefore).Value, GateRunsADay, day);
        if (habits.HasFlag(Habits.Diaries) && day < diaries.Length) Receive(diaries[day]);
        if (habits.HasFlag(Habits.ClubBoss)) Receive(session.Content.GetGameData().ClubBossRewardDefinitions.First(reward => reward.RewardTier == ClubBossTier).RewardWin);
        if (habits.HasFlag(Habits.Moor))
            for (var fight = 0; fight < FightsOnTheMoor; fight++) Receive(moor[(day * FightsOnTheMoor + fight) % moor.Length]);
    }

    /// <summary>Buys heroes while stars are what is missing, and lamp dust once the long road asks for it. Diamonds are for heroes.</summary>
    public void Shop(bool isOnTrack)
    {
        if (!habits.HasFlag(Habits.Market)) return;
        shopper.Refill();
        var goods = shopper.OnSale.Where(product => !product.IsFree);
        var wanted = isOnTrack
            ? goods.Where(product => product.FirstItemFromPrice!.DefinitionId == "Coins" && shopper.Unpack(product).Any(item => item.DefinitionId == "Dust"))
            : goods.Where(product => shopper.Unpack(product).Any(item => item.ItemType == ItemType.Character));
        foreach (var product in wanted.ToList()) shopper.BuyAll(product);
    }

    /// <summary>Only whole things are paid, and nothing is lost.</summary>
    void ReceiveShare(IReadOnlyDictionary<string, double> pay, double timesADay, int day) => Receive($"Currency{{{string.Join(',', pay
        .Select(item => (Id: item.Key, Amount: (long)(item.Value * timesADay * (day + 1)) - (long)(item.Value * timesADay * day)))
        .Where(item => item.Amount > 0)
        .Select(item => $"{item.Id}({item.Amount})"))}}}");

    void RunErrands(int day)
    {
        var game = session.Content.GetGameData();
        var board = game.BulletinBoardSlotDefinitions.Max(place => place.BoardLevel);
        var errands = new RandomGedQuestDetailsGenerator(game, new RandomModel(day));
        for (var round = 0; round < RoundsOfErrands; round++)
        foreach (var place in game.BulletinBoardSlotDefinitions.Where(place => place.BoardLevel == board))
            Receive(errands.GetRewardDefinition(errands.GetQuestLevel(board, place.Slot)).RewardsRaw);
    }

    void Receive(string? items)
    {
        if (!string.IsNullOrEmpty(items)) run(new ReceiveItemsCommand(Player, items));
    }
}
