/*
 * Presses a simulated finger on a button and compares the commands that reach ShopDesk. Hold
 * builds the screen, presses, lets frames pass, releases and returns what was heard; the tests
 * vary the components on the button and the time. Pointer and clock are shared by the whole
 * screen, so presses and steps must keep their order.
 */
namespace Corvel.Client.Tests.UI.Bindings;

public sealed class HoldTests : IDisposable
{
    const string Stepper = """<Button /><HoldButtonBinding /><CommandContext AssociatedCommandType="BuyClientCommand" />""";

    readonly TestScreen screen = new();

    public void Dispose() => screen.Dispose();

    /// <summary>Holds a button in the middle of the screen for a time and tells which commands were heard.</summary>
    List<string> Hold(float seconds, string components)
    {
        var shop = screen.Show($"""
            <Object name="Shop"><DataContext AssociatedViewModelType="ShopWindow" /><ShopDesk />
              <Object name="Button" size="200 100"><Image />{components}</Object>
              <Object name="Begin"><CommandContext AssociatedCommandType="BuyClientCommand" /></Object>
              <Object name="End"><CommandContext AssociatedCommandType="BuyLampClientCommand" /></Object>
            </Object>
            """, new ShopWindow());
        // Rounding matters, as .9f / .05f may fall just below 18 and a bare cast would drop a
        // frame. The five frames after the release let late commands arrive.
        Pointers.Current.Press(new(540, 960));
        screen.Step(.05f, frames: (int)MathF.Round(seconds / .05f));
        Pointers.Current.Release(new(540, 960));
        screen.Step(.05f, frames: 5);
        return shop.Get<ShopDesk>()!.Heard;
    }

    [Theory]
    [InlineData(.4f, "")]
    [InlineData(.9f, "buy  for 0, buy lamp ")]
    public void ALongPressHasABeginningAndAnEnd(float seconds, string expected) =>
        Assert.Equal(expected, string.Join(", ", Hold(seconds, """<HoldBinding holdBeginContext="Begin" holdEndContext="End" />""")));

    /// <summary>
    /// The button has two command contexts: the hold begins with the first, and a tap is to run the
    /// other. After a long press no tap may follow. "ring" is replaced by "search" before the
    /// comparison.
    /// </summary>
    [Theory]
    [InlineData(.4f, "search")]
    [InlineData(.9f, "buy  for 0, buy lamp ")]
    public void AButtonTellsATapFromALongPress(float seconds, string expected) =>
        Assert.Equal(expected, string.Join(", ", Hold(seconds, """
            <Button /><CommandContext AssociatedCommandType="BuyClientCommand" /><CommandContext AssociatedCommandType="RingBellClientCommand" />
            <HoldBinding holdBeginContext=".:CommandContext" holdEndContext="End" />
            """)).Replace("ring", "search"));

    /// <summary>
    /// A short press must give exactly one command; the longer one may differ by one, since repeats
    /// fall on frame boundaries.
    /// </summary>
    [Theory]
    [InlineData(.2f, 1)]
    [InlineData(1.05f, 6)]
    public void AHeldButtonRepeatsItself(float seconds, int expected) =>
        Assert.Equal(expected, Hold(seconds, Stepper).Count, tolerance: seconds < .5f ? 0 : 1);

    [Fact]
    public void AButtonThatCameUpUnderTheFingerDoesNotRepeatItself()
    {
        // The press falls inside the blocked half second, but the hold outlasts it. Nothing may be
        // heard even after the block has ended.
        Pointers.Current.NoClicksBefore = Time.UnscaledNow + .5;
        Assert.Empty(Hold(1.05f, Stepper));
    }
}
