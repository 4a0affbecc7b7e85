/*
 * Checks an inventory through Bag and Thing: limits, paid and claimed shares, transactions, views,
 * recharging, the blackboard and saving. xUnit builds a new instance of the class for each case,
 * so coin and bag start fresh and nothing carries over between tests. Things are equal by name, so
 * a newly made Thing with a known name finds the stored entry. Names and Clock at the end are a
 * view and a time source that a test can steer.
 */
namespace Corvel.Model.Tests.Rules;

using Newtonsoft.Json;

public sealed class InventoryTests
{
    readonly Thing coin = new("Coin");
    readonly Bag bag = new Bag().WithLimits(0, 100);

    /// <summary>
    /// Each case holds 10 coins within limits 0 and 100. Spending 3 with 4 paid leaves 1 paid; with
    /// 2 paid, both go and one unpaid coin follows. A change of -11 or 95 would end at -1 or 105:
    /// Default refuses it and leaves both amounts alone, DiscardOverage stops at the limit, and
    /// AllowSoftLimitOverage goes past the upper one.
    /// </summary>
    [Theory]
    [InlineData(10, 4, -3, ExchangeBehavior.Default, true, 7, 1)] // spending uses up the paid share first
    [InlineData(10, 2, -3, ExchangeBehavior.Default, true, 7, 0)]
    [InlineData(10, 4, -11, ExchangeBehavior.Default, false, 10, 4)]
    [InlineData(10, 4, -11, ExchangeBehavior.DiscardOverage, true, 0, 0)]
    [InlineData(10, 4, 95, ExchangeBehavior.Default, false, 10, 4)]
    [InlineData(10, 4, 95, ExchangeBehavior.DiscardOverage, true, 100, 4)]
    [InlineData(10, 4, 95, ExchangeBehavior.AllowSoftLimitOverage, true, 105, 4)]
    public void LimitsRefuseOrCap(
        long held, long paid, long change, ExchangeBehavior behavior, bool accepted, long amount, long amountPaid)
    {
        bag.AddPaid(coin, paid);
        bag.Add(coin, held - paid);

        Assert.Equal(accepted, bag.Add(coin, change, behavior));

        Assert.Equal((amount, amountPaid), (bag.GetAmount(coin), bag.GetAmountPaid(coin)));
    }

    [Fact]
    public void ATransactionHappensAsAWholeOrNotAtAll()
    {
        bag.Add(coin, 6);
        var transaction = new InternalTransaction<Thing>();
        // Either entry alone would fit into the 6 coins, but together they take 8, so the sum has
        // to be refused.
        transaction.AddPaid(coin, -5);
        transaction.Add(coin, -3);
        var target = new Bag();

        Assert.False(bag.CommitTransaction(transaction));
        // The inverse turns -8 into 8 coins to be moved from bag to target. The bag cannot supply
        // them, and target must not get any either.
        Assert.False(new InverseTransaction<Thing>(transaction).Commit(bag, target));

        Assert.Equal((6, 0), (bag.GetAmount(coin), target.GetAmount(coin)));
    }

    [Fact]
    public void AMoveKeepsWhatWasPaid()
    {
        bag.AddPaid(coin, 5);
        bag.Add(coin, 3);
        var transaction = new InternalTransaction<Thing>();
        // Of 8 coins with 5 paid, 7 move. The paid ones go first, so target gets all 5 and the
        // coin left behind is unpaid.
        bag.AddItemToTransaction(coin, transaction, 7);
        var target = new Bag();

        Assert.True(transaction.Commit(bag, target));

        Assert.Equal((1, 0), (bag.GetAmount(coin), bag.GetAmountPaid(coin)));
        Assert.Equal((7, 5), (target.GetAmount(coin), target.GetAmountPaid(coin)));
        Assert.Throws<InvalidOperationException>(() => transaction.Add(coin, 1, ExchangeBehavior.DiscardOverage));
    }

    /// <summary>
    /// After 4 of 10 are claimed, 6 are left, so a claim of 7 is refused. Spending 3 leaves 7
    /// tickets: Default keeps 4 claimed and so 3 claimable, while ReduceUnclaimedFirst brings the
    /// claimed share down to 1 and leaves 6.
    /// </summary>
    [Theory]
    [InlineData(ExchangeBehavior.Default, 4)]
    [InlineData(ExchangeBehavior.ReduceUnclaimedFirst, 1)]
    public void OnlyWhatIsLeftCanBeClaimed(ExchangeBehavior spending, long claimedAfterSpending)
    {
        var ticket = new Thing("Ticket") { IsClaimable = true };
        bag.Add(ticket, 10);

        Assert.True(bag.Claim(ticket, 4));
        Assert.False(bag.Claim(ticket, 7));
        Assert.False(bag.Claim(coin, 0));

        bag.Add(ticket, -3, spending);
        Assert.Equal(7 - claimedAfterSpending, bag.GetClaimableAmount(ticket));
    }

    [Fact]
    public void ViewsFollowEveryChange()
    {
        bag.WithDataView(things => things.Sum(thing => thing.Amount), out var total);
        bag.WithDataView(out Names names);
        bag.Add(coin, 5);
        // An amount of 0 still makes an entry that views show. It goes when MergeItems runs, as
        // this thing asks to be removed at zero.
        bag.Add(new Thing("Bun") { ShouldBeRemovedAtZeroAmount = true }, 0);
        Assert.Equal(["Bun", "Coin"], names.Select(thing => thing.Name));

        bag.MergeItems();
        Assert.Equal(["Coin"], names.Select(thing => thing.Name));

        bag.Clear();
        Assert.Empty(names);
        Assert.Equal(0, total.Value);
    }

    [Fact]
    public void AViewThatFailedShowsNoHalfOfItsList()
    {
        bag.WithDataView(out Names names);
        names.IsBroken = true;
        // Record.Exception catches what Add may throw, so the test does not depend on whether the
        // view's failure reaches the caller.
        Record.Exception(() => bag.Add(coin, 5));
        Assert.Throws<FormatException>(() => names.Count());
        names.IsBroken = false;
        // The bag has not changed since the failure, so the view has to recover on being read,
        // without waiting for another change.
        Assert.Equal(["Coin"], names.Select(thing => thing.Name));
    }

    [Fact]
    public void AViewBelongsToOneInventory()
    {
        bag.WithDataView(out Names names);
        var other = new Bag();

        Assert.Throws<InvalidOperationException>(() => other.WithDataView(names));
        other.Add(coin, 1);
        Assert.Empty(names);

        names.Dispose();
        Assert.Throws<InvalidOperationException>(() => names.Count());
    }

    /// <summary>
    /// One unit comes per full 100 ms since timestamp 50: at 249 that is 199 / 100 = 1, at 250 it
    /// is 2.
    /// </summary>
    [Theory]
    [InlineData(8, 249, 9)]
    [InlineData(8, 250, 10)]
    [InlineData(8, 5000, 10)] // up to the limit
    [InlineData(12, 5000, 12)] // what lies above the limit already stays
    public void ItemsRechargeWithTime(long stored, long now, long expected)
    {
        var energy = new Thing("Energy") { RechargeAdjustmentTimestamp = 50 };
        var clock = new Clock { CurrentTimestamp = now };
        var generator = new Bag().WithLimits(0, 10);
        generator.WithAmountModifier(new RechargingAmountModifier<Thing>()).WithRechargeInfoProvider(clock);
        generator.Add(energy, stored, ExchangeBehavior.AllowSoftLimitOverage);

        Assert.Equal(expected, generator.GetAmount(energy));
        // Saving moves the timestamp to now, which leaves no time to recharge from. The recharged
        // amount has to be stored with it, or the last read would fall back from 10 to 8.
        Assert.Equal(expected, generator.GetAmount(energy, saveRechargeTime: true));
        Assert.Equal(now, energy.RechargeAdjustmentTimestamp);
        Assert.Equal(expected, generator.GetAmount(energy));
    }

    [Fact]
    public void TheBlackboardKeepsCountersTextsAndToggles()
    {
        bag.InitializeBlackboard((category, key) => new Thing(category + key));
        var board = bag.AsBlackboard();
        // Reading a missing entry gives defaults and must not create one, hence the Count of 0
        // below.
        Assert.Equal((0L, null, false), (board.GetCounter("Quest", "1"), board.GetString("Quest", "1"), board.GetToggle("Quest", "1")));
        Assert.Equal(0, bag.Count);

        board.AddCounter("Quest", "1", 5);
        Assert.Equal(10, board.AddCounter("Quest", "1", 5));
        Assert.Equal(3, board.SetCounter("Quest", "1", 3));
        // SetCounter adds the difference to the present value: from 3 to -1 that is -4, the number
        // in the message, and the result would lie below the limit of 0.
        var error = Assert.Throws<InvalidOperationException>(() => board.SetCounter("Quest", "1", -1));
        Assert.Equal("Inventory entry validation for adding counter amount -4 failed", error.Message);

        board.SetToggle("Seen", "1", true);
        board.SetString("Note", "1", "hello");
        bag.MergeItems();
        Assert.Equal((true, "hello", 3L), (board.GetToggle("Seen", "1"), board.GetString("Note", "1"), board.GetCounter("Quest", "1")));

        Assert.True(board.Remove("Note", "1"));
        Assert.False(board.Remove("Note", "1"));
    }

    [Fact]
    public void ASavedInventoryGoesOnWhereItWas()
    {
        bag.InitializeBlackboard((category, key) => new Thing(category + key));
        bag.Add(new Thing("Energy") { RechargeAdjustmentTimestamp = 50 }, 8);
        bag.AddPaid(coin, 5);
        bag.AsBlackboard().SetToggle("Seen", "1", true);

        var loaded = JsonConvert.DeserializeObject<Bag>(JsonConvert.SerializeObject(bag))!;
        // Factory, modifier, clock and view are attached to the loaded bag anew. Energy then reads
        // 8 + (250 - 50) / 100 = 10.
        loaded.InitializeBlackboard((category, key) => new Thing(category + key));
        loaded.WithAmountModifier(new RechargingAmountModifier<Thing>()).WithRechargeInfoProvider(new Clock { CurrentTimestamp = 250 });
        loaded.WithDataView(out Names names);

        Assert.Equal(["Coin", "Energy", "Seen1"], names.Select(thing => thing.Name));
        Assert.Equal((10, 5, true), (loaded.GetAmount(new Thing("Energy")), loaded.GetAmountPaid(coin), loaded.AsBlackboard().GetToggle("Seen", "1")));
    }

    sealed class Names : InventoryItemDataView<Thing>
    {
        public bool IsBroken { get; set; }

        protected override bool Where(Thing result) => IsBroken ? throw new FormatException() : true;

        /// <summary>
        /// Sorting by name keeps the expected lists independent of the order in which the inventory
        /// holds its items.
        /// </summary>
        protected override IEnumerable<Thing> Map(IEnumerable<Thing> list) => list.OrderBy(thing => thing.Name);
    }

    sealed class Clock : IRechargeInfoProvider<Thing>
    {
        public long CurrentTimestamp { get; init; }

        public bool IsRechargeEnabled(Thing item) => true;

        public long GetRechargeRateMillisecondsPerUnit(Thing item) => 100;

        public void SaveRechargeAdjustmentTimestamp(Thing item) => item.RechargeAdjustmentTimestamp = CurrentTimestamp;
    }
}
