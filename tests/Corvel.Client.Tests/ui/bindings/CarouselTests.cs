/*
 * Checks that Carousel wraps in both directions, and that its constructor throws ArgumentException
 * for an empty list or a start index past the end.
 */
namespace Corvel.Client.Tests.UI.Bindings;

public sealed class CarouselTests
{
    [Theory]
    [InlineData(1, 4)]
    [InlineData(12, 0)]
    [InlineData(-1, 2)]
    [InlineData(int.MaxValue, 0)]
    public void ACarouselHasNoEnd(int offset, int expected)
    {
        // From index 3, int.MaxValue would overflow a plain sum; its remainder by 5 is 2, so the
        // item is 0.
        var carousel = new Carousel<int>([0, 1, 2, 3, 4], 3);
        carousel.Cycle(offset);
        Assert.Equal(expected, carousel.Current);
    }

    [Fact]
    public void ACarouselRefusesWhatItCannotShow()
    {
        Assert.Throws<ArgumentException>(() => new Carousel<int>([]));
        Assert.Throws<ArgumentException>(() => new Carousel<int>([1], 2));
    }
}
