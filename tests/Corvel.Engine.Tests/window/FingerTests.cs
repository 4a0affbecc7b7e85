namespace Corvel.Engine.Tests;

public sealed class FingerTests
{
    [Fact]
    public void EachFingerGetsTheLowestFreeNumber()
    {
        var fingers = new FingerNumbers();
        Assert.Equal([0, 1, 2], new ulong[] { 70, 80, 90 }.Select(finger => fingers.Take(1, finger)));
        Assert.Equal(1, fingers.GiveBack(1, 80));
        Assert.Equal((1, 3), (fingers.Take(2, 70), fingers.Take(1, 80)));
        for (var finger = 0ul; finger < 6; finger++) Assert.NotNull(fingers.Take(3, finger));
        Assert.Null(fingers.Take(3, 99));
        Assert.Null(fingers.GiveBack(3, 99));
    }
}
