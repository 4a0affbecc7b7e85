namespace Corvel.Client.Tests.App;

public sealed class CommandFilterTests : IDisposable
{
    readonly ScreenWorld screens = new ScreenWorld().Started();

    public void Dispose() => screens.Dispose();

    [Fact]
    public void AChangeOfScreensThatFollowsTooCloselyIsDroppedAndStartsTheTimeAnew()
    {
        var clock = new ManualClock();
        var filter = new StateTransitionClientCommandFrequencyFilter(clock);
        bool Passes(double seconds, IClientCommand command)
        {
            clock.Advance(seconds);
            return filter.FilterClientCommand(command) == command;
        }
        var change = new ChangeStateCommand("StoryState", CommandStateChangeType.Enter);

        Assert.False(Passes(.299, change));
        Assert.False(Passes(.2, change));
        Assert.True(Passes(0, new ConfirmationClientCommand()));
        Assert.True(Passes(.3, change));
    }

    [Theory]
    [InlineData(true, false)]
    [InlineData(false, true)]
    public void NothingIsTouchedWhileItIsOnItsWayOut(bool blocksPopups, bool blocksStates)
    {
        var filter = new StateTransitionClientCommandFilter(screens.Machine, blocksPopups, blocksStates);
        bool Passes() => filter.FilterClientCommand(new ConfirmationClientCommand()) is not null;
        Assert.True(Passes());

        var change = screens.Machine.EnterAsync("StoryState");
        Assert.Equal(!blocksStates, Passes());
        ScreenWorld.Run(change);

        screens.Services.RegisterSingleton<ILocalizationProvider>(new FakeTexts());
        var popup = PopupController.ShowPopup("MessagePopup", screens.Services, new MessagePopupData("", ""));
        Assert.Equal(!blocksPopups, Passes());
        ScreenWorld.Run(popup);
        ScreenWorld.Run(Loop.Seconds(1));
        Assert.True(Passes());
    }

    [Theory]
    [InlineData(CommandStateChangeType.Enter, "DruskState", "DruskState")]
    [InlineData(CommandStateChangeType.Exit, "", "MetaState")]
    [InlineData(CommandStateChangeType.Route, "", "RosterState")]
    public void WhatThePlayerDoesIsReportedWithWhereItLeads(CommandStateChangeType type, string state, string expected)
    {
        screens.GoTo("MetaState", "StoryState");
        var report = new Report();
        var manager = Stub.Of<IClientAnalyticsManager>((nameof(IClientAnalyticsManager.CreateEvent), report));
        new AnalyticsClientCommandFilter(manager, screens.Machine).FilterClientCommand(new ChangeStateCommand(state, type, "MetaState/RosterState"));
        Assert.Equal($"ClientCommandType=ChangeStateCommand CurrentState=StoryState StateTransitionTo={expected} sent", string.Join(' ', report.Said));
    }

    sealed class Report : IClientAnalyticsEvent
    {
        public List<string> Said { get; } = [];
        public ClientAnalyticsEventType EventType => ClientAnalyticsEventType.ClientCommand;
        public IReadOnlyDictionary<ClientAnalyticsProperty, string> Properties => throw new NotSupportedException();
        public void Send() => Said.Add("sent");

        public IClientAnalyticsEvent AddProperty(ClientAnalyticsProperty property, object value)
        {
            Said.Add($"{property}={value}");
            return this;
        }
    }
}
