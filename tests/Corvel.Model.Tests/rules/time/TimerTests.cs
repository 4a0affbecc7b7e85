/*
 * Checks that timers count down to start plus duration and still do so after a round trip through
 * the serializer. The tests question the copy that SaveAndLoad returns, not the timer they built.
 */
namespace Corvel.Model.Tests.Rules;

public sealed class TimerTests
{
    readonly JsonSerializer serializer = new();

    [Fact]
    public void ATimerRunsOutAtItsEndAlsoAfterASave()
    {
        var timer = SaveAndLoad(new Timer(1000, 500));

        Assert.Equal((500, 1, 0), (timer.TimeLeft(1000), timer.TimeLeft(1499), timer.TimeLeft(1500)));
        Assert.False(timer.TimeExpired(1499));
        Assert.True(timer.TimeExpired(1500));
        Assert.Throws<ArgumentException>(() => timer.TimeLeft(-1));
        Assert.Throws<ArgumentException>(() => new Timer(1000, 0));
    }

    [Fact]
    public void StatesFollowEachOtherAlsoAfterASave()
    {
        // Warm lasts until 1100, Hot until 1150, and Cold follows without end; a time before the
        // start gives the first state. For Cold the time left is that of the whole row, 130 at
        // 1020.
        var timer = SaveAndLoad(new StateTimer<Oven>(1000, Oven.Cold, (Oven.Warm, 100), (Oven.Hot, 50)));

        Assert.Equal(
            [Oven.Warm, Oven.Warm, Oven.Hot, Oven.Hot, Oven.Cold],
            new[] { 0L, 1099, 1100, 1149, 1150 }.Select(timer.CurrentState));
        Assert.Equal((80, 130, 130), (timer.TimeLeft(1020, Oven.Warm), timer.TimeLeft(1020, Oven.Hot), timer.TimeLeft(1020, Oven.Cold)));
        Assert.True(timer.TimeExpired(1150));
    }

    T SaveAndLoad<T>(T timer) where T : notnull => serializer.Deserialize<T>(serializer.Serialize(timer))!;

    enum Oven
    {
        Warm,
        Hot,
        Cold,
    }
}
