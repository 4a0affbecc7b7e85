namespace Corvel.Client.Tests.App;

using Corvel.Client.Tests.App.Boot;

public sealed class ReminderTests : IDisposable
{
    readonly InstalledGame game = new();

    public void Dispose() => game.Dispose();

    /// <summary>When something will call for the player, in minutes from now.</summary>
    Dictionary<string, double> Due
    {
        get
        {
            var now = Reminders.Current.Clock.GetUtcNow();
            return Reminders.Current.Due.ToDictionary(reminder => reminder.Id, reminder => Math.Round((reminder.Time - now).TotalMinutes));
        }
    }

    [Fact]
    public void ThePlayerIsCalledWhenThereIsSomethingToDo()
    {
        game.Start().Enter();
        Assert.Empty(Due);
        game.OpenMission(5, chapter: 3);
        var services = game.Bootstrapper.IocContainer;
        var reminders = services.GetRequiredSingleton<CorvelMobileNotificationsManager>();

        foreach (var (slot, minutes) in new[] { 60, 120, 90 }.Index()) reminders.ScheduleBountyBoardNotification(Errand(minutes), slot);
        Assert.Equal(new() { ["BountyBoardNotification_Slot0"] = 60, ["BountyBoardNotification_Slot1"] = 120 }, Due);

        // It has been full for days.
        reminders.ScheduleResourceGeneratorNotification();
        Assert.Equal(60, Due["ResourceGeneratorNotification"]);
        var wireless = game.Player.ResourceGenerator.GetGenerators().First();
        services.GetRequiredSingleton<ICommandPipeline>().ExecuteCommand(new ClaimResourceGeneratorRewardsCommand(game.Player, wireless.Name, game.Player.EventRuleBrokerModel));
        reminders.ScheduleResourceGeneratorNotification();
        var definition = services.GetRequiredSingleton<GameDataContainer>().GetResourceGeneratorDefinition(wireless.Name, wireless.Level)!;
        Assert.Equal(definition.DurationInMinutes, Due["ResourceGeneratorNotification"]);
        Assert.StartsWith("The Wireless Is Full. ", Reminders.Current.Due[^1].Text);

        game.Quit();
        game.Start().Enter();
        Assert.Equal(["ResourceGeneratorNotification"], Due.Keys.Where(id => id != "PortalNotification"));
    }

    ITimedQuest Errand(int minutes) => Stub.Of<ITimedQuest>(("Timer", Stub.Of<IReadOnlyTimer>(("TimeLeft", minutes * 60_000L))));
}
