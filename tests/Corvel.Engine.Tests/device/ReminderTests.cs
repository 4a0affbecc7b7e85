namespace Corvel.Engine.Tests;

public sealed class ReminderTests
{
    sealed class Clock : TimeProvider
    {
        public int Minute { get; set; }

        public override DateTimeOffset GetUtcNow() => DateTimeOffset.UnixEpoch.AddMinutes(Minute);
    }

    [Fact]
    public void OnlyWhoIsAwayIsCalledAndOnlyOnce()
    {
        var clock = new Clock();
        var reminders = new Reminders { Clock = clock };
        reminders.Schedule("bread", "too early", TimeSpan.FromMinutes(1));
        reminders.Schedule("bread", "The bread is done", TimeSpan.FromMinutes(5));
        reminders.Schedule("milk", "The milk boils", TimeSpan.FromMinutes(4));
        reminders.Schedule("jam", "The jam is cold", TimeSpan.FromMinutes(9));

        clock.Minute = 3;
        Assert.Null(reminders.TakeDue(isInFront: false));
        clock.Minute = 6;
        Assert.Equal("The bread is done", reminders.TakeDue(isInFront: false)!.Text);
        Assert.Null(reminders.TakeDue(isInFront: false));

        Assert.True(reminders.Follow());
        Assert.Equal("bread", reminders.TakeFollowed()!.Id);
        Assert.Null(reminders.TakeFollowed());

        clock.Minute = 10;
        Assert.Null(reminders.TakeDue(isInFront: true));
        Assert.False(reminders.Follow());
        Assert.Empty(reminders.Due);
    }
}
