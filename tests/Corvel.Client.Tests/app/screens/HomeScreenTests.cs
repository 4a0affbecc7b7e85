namespace Corvel.Client.Tests.App;

public sealed class HomeScreenTests : IDisposable
{
    readonly ScreenWorld screens = new("Bottom", "ResourcesHud");
    readonly PlayerModel player;
    readonly CorvelViewControllerBase screen;

    public HomeScreenTests()
    {
        player = screens.Join();
        screens.Services.RegisterSingleton(ShippedTexts.Provide(ShippedContent.GetTexts(ShippedContent.Load())));
        screens.Started().GoTo("MetaState", "StoryState");
        screen = ScreenWorld.Controller<CorvelViewControllerBase>("Bottom");
    }

    public void Dispose() => screens.Dispose();

    [Fact]
    public void TheBarOfPlacesLeadsToThemAndShowsWhereThePlayerIs()
    {
        Assert.Equal("Journey", LitPlace());
        Touch("Places/Heroes");
        Assert.Equal(("RosterState MetaState", "Heroes"), (screens.Stack, LitPlace()));
        Touch("Places/Heroes");
        Assert.Equal("RosterState MetaState", screens.Stack);
        Assert.Empty(screens.Log.Errors);
    }

    [Fact]
    public void ThePurseFollowsWhatThePlayerGetsUnlessItIsHeldBack()
    {
        var hud = ScreenWorld.Controller<ResourcesHudViewController>("ResourcesHud");
        Give("Coins", 12345);
        Step(2);
        Assert.Equal(GroupedNumber.Write(Amount("Coins")), TextOf("Coins"));

        hud.SuppressRebind = true;
        var before = TextOf("Coins");
        Give("Coins", 5);
        Step(2);
        Assert.Equal(before, TextOf("Coins"));
        hud.SuppressRebind = false;
        Step(2);
        Assert.Equal(GroupedNumber.Write(Amount("Coins")), TextOf("Coins"));
    }

    [Fact]
    public void ThePurseCountsWhatAFightHasBroughtFromTheNumberBeforeIt()
    {
        var hud = ScreenWorld.Controller<ResourcesHudViewController>("ResourcesHud");
        var before = Amount("Coins");
        hud.Owner.SetActive(false);
        hud.SuppressRebind = true;
        Give("Coins", 1000);
        hud.Owner.SetActive(true);
        Step(1);
        Assert.Equal(GroupedNumber.Write(before), TextOf("Coins"));

        hud.SuppressRebind = false;
        Step(.4f);
        Assert.False(TextOf("Coins") == GroupedNumber.Write(before) || TextOf("Coins") == GroupedNumber.Write(before + 1000));
        Step(1);
        Assert.Equal(GroupedNumber.Write(before + 1000), TextOf("Coins"));
    }

    [Fact]
    public void WhoeverComesBackToThePurseFindsWhatWasEarnedElsewhere()
    {
        var hud = ScreenWorld.Controller<ResourcesHudViewController>("ResourcesHud");
        hud.Owner.SetActive(false);
        Give("Coins", 12345);
        hud.Owner.SetActive(true);
        Assert.Equal(GroupedNumber.Write(Amount("Coins")), TextOf("Coins"));
    }

    [Fact]
    public void WaitingRewardsAreHandedOutOnce()
    {
        Run(context => player.Rewards!.Add(NewItem(context, "Diamonds"), 7));
        var before = Amount("Diamonds");
        var (first, second) = (screen.CheckGenericRewardsAsync(), screen.CheckGenericRewardsAsync());
        ScreenWorld.UntilOpen("GenericRewards");
        Assert.Equal("7", Assert.Single(World.FindObject("Items")!.Children, item => item.ActiveSelf).Find("Amount")!.Get<Text>()!.Value);

        Touch("Claim");
        ScreenWorld.Run(Task.WhenAll(first, second));
        Assert.Equal((before + 7, 0, false), (Amount("Diamonds"), player.Rewards!.Count, PopupController.IsAnyPopupOpen));
    }

    [Theory]
    [InlineData("MetaState,StoryState,EventHubState:One,TaskListState:Daily:Ignored", "", "TaskListState EventHubState StoryState MetaState")]
    [InlineData("MetaState,RosterState", "Adventure", "StoryState MetaState")]
    [InlineData("MetaState,StoryState,EventQuestsState:HedgeFair1930", "", "StoryState MetaState")]
    [InlineData("", "", "StoryState MetaState")]
    [InlineData("MetaState,BakeryState", "", "StoryState MetaState")]
    public void ALinkLeadsToItsScreenOrTellsWhyNot(string address, string feature, string expected)
    {
        screen.DeepLinkToState(new DeepLinkToStateClientCommand { DeepLink = new DeepLink(address, feature) });
        if (expected == "StoryState MetaState") ScreenWorld.UntilOpen("MessagePopup");
        else ScreenWorld.Until(() => !screens.Machine.ChangingState);
        Assert.Equal(expected, screens.Stack);
    }

    [Fact]
    public void AScreenDoesOneThingAtATime()
    {
        var desk = ScreenWorld.AddView<Desk>("Desk");
        screens.Services.Inject(desk);
        var (work, other) = (new TaskCompletionSource(), 0);
        var running = desk.Try(() => work.Task);
        ScreenWorld.Run(desk.Try(() => Task.FromResult(other++)));
        Assert.Equal(0, other);

        work.SetException(new InvalidDataException("spilt"));
        Assert.Throws<InvalidDataException>(() => ScreenWorld.Run(running));
        ScreenWorld.Run(desk.Try(() => Task.FromResult(other++)));
        Assert.Equal(1, other);

        var left = desk.Try(() => new TaskCompletionSource().Task);
        desk.Owner.DestroyNow();
        Assert.True(ScreenWorld.Run(left));
    }

    void Give(string id, long amount) => Run(context => player.MainInventory.Add(NewItem(context, id), amount));

    InventoryItem NewItem(ModelCommandContext context, string id)
    {
        var item = context.ModelService.Create<InventoryItem>();
        item.InitWithParams(id, context.ContentManager!);
        item.TrySetMergeable(true);
        return item;
    }

    void Run(Action<ModelCommandContext> script) =>
        screens.Services.GetSingleton<CommandPipeline>()!.ExecuteCommand(new Script(script));

    long Amount(string id) => player.MainInventory.GetAmountWithDefinitionId(id);

    static string TextOf(string purse) => World.FindObject(purse)!.Find("Amount")!.Get<Text>()!.Value;

    static string LitPlace() => World.FindObject("Places")!.Children.Single(place => place.Find("Day")!.ActiveSelf).Name;

    static void Touch(string path)
    {
        var target = path.Contains('/') ? World.FindObject(path.Split('/')[0])!.Find(path.Split('/')[1])! : World.FindObject(path)!;
        target.Get<Button>()!.Click();
        Step(2);
    }

    static void Step(float seconds)
    {
        for (var left = seconds; left > 0; left -= .05f) Loop.Step(.05f);
    }

    sealed class Desk : CorvelViewControllerBase
    {
        public Task<bool> Try(Func<Task> work) => TryRunExclusiveActionAsync(work);
    }
}
