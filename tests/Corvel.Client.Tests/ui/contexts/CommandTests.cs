/*
 * Checks the way of a command from a tap on a button to the handler that carries it out. The
 * button's CommandContext builds the command, fills its fields, lets the filters see it and looks
 * for a handler among the button's parents, where ShopDesk sits. The desk writes what reaches it
 * into Heard, so the tests compare that list. Mistakes in the markup go to the screen's log, and
 * handlers that fail later to the captured one.
 */
namespace Corvel.Client.Tests.UI.Binding;

public sealed class CommandTests : IDisposable
{
    readonly TestScreen screen = new();
    readonly ShopWindow shop = new() { Visitors = 7 };

    public void Dispose() => screen.Dispose();

    /// <summary>A desk with one button.</summary>
    ShopDesk Show(string context)
    {
        // The desk sits one level above the button, where the search through the parents finds it.
        // The contexts under test are put on the button itself.
        var desk = screen.Show($"""
            <Object name="Shop" anchor="stretch"><DataContext AssociatedViewModelType="ShopWindow" /><ShopDesk />
              <Object name="Button" size="200 100"><Image /><Button />{context}</Object>
            </Object>
            """, shop);
        return desk.Get<ShopDesk>()!;
    }

    /// <summary>
    /// Returning null drops the command, and returning another one replaces it.
    /// </summary>
    sealed class Filter(Func<IClientCommand?, IClientCommand?> change) : IClientCommandFilter
    {
        public IClientCommand? FilterClientCommand(IClientCommand? command) => change(command);
    }

    /// <summary>
    /// FixedValue is taken as written, while ViewModelField reads the member of the window:
    /// Visitors is 7, so the price is 7.
    /// </summary>
    [Fact]
    public void ATapReachesItsHandlerWithValuesOfTheViewModel()
    {
        var desk = Show("""
            <CommandContext AssociatedCommandType="BuyClientCommand">
              <CommandFieldBindings>
                <Item CommandField="Ware" FixedValue="wick" />
                <Item CommandField="Price" ViewModelField="Visitors" />
              </CommandFieldBindings>
            </CommandContext>
            """);

        screen.Tap("Button");

        Assert.Equal(["buy wick for 7"], desk.Heard);
        Assert.Empty(screen.Log.Errors);
    }

    /// <summary>
    /// The delivery stays open until the test ends it, and the button is busy that long. The second
    /// tap is swallowed, which is why only two orders are heard after three taps.
    /// </summary>
    [Fact]
    public void ABusyButtonTakesNoSecondTouchAndAnswersAgainAfterAFailure()
    {
        screen.Install("ui/parts/Pin.xml", "<Object name='Pin' />");
        var desk = Show("""<CommandContext AssociatedCommandType="OrderClientCommand" /><Object name="Label"><Text value="Order" /></Object>""");

        screen.Tap("Button");
        screen.Tap("Button");
        // The pin doesn't come at once, so a command that ends quickly wouldn't make it flash.
        // After .4 seconds it is there and the label is hidden.
        Assert.Null(World.FindObject("Pin"));
        screen.Step(.1f, frames: 4);
        Assert.Equal((true, 0), (World.FindObject("Pin") is not null, screen["Label"].Get<CanvasGroup>()!.Alpha));

        // A failure must free the button just as success would: the pin goes, the label returns
        // and the next tap counts.
        desk.Delivery.SetException(new InvalidOperationException("the cart broke"));
        screen.Step(.016f, frames: 2);
        Assert.Equal((false, 1), (World.FindObject("Pin") is not null, screen["Label"].Get<CanvasGroup>()!.Alpha));
        screen.Tap("Button");
        Assert.Equal(["order", "order"], desk.Heard);
    }

    /// <summary>
    /// A button may carry several contexts, and one tap sends them all in order. The lamp command
    /// has a handler of its own and goes there, not to the more general one. No fields are bound
    /// here, so the ware is missing and the price is 0.
    /// </summary>
    [Fact]
    public void EveryCommandOfAButtonGoesToTheHandlerOfItsNearestType()
    {
        var desk = Show("""<CommandContext AssociatedCommandType="BuyLampClientCommand" /><CommandContext AssociatedCommandType="BuyClientCommand" />""");

        screen.Tap("Button");

        Assert.Equal(["buy lamp ", "buy  for 0"], desk.Heard);
    }

    [Fact]
    public void ScreensAreShownAnewAfterACommandUnlessTheyRefuse()
    {
        Show("""<CommandContext AssociatedCommandType="BuyClientCommand" /><NoteBinding AssociatedMember="Title" />""");
        var notes = screen["Button"].Get<NoteBinding>()!.Notes;

        screen.Tap("Button");
        // One note comes from showing the screen, the other from showing it anew after the
        // command. With RebindOnSendCommand off the second tap adds none.
        Assert.Equal(2, notes.Count);

        screen["Button"].Get<CommandContext>()!.RebindOnSendCommand = false;
        screen.Tap("Button");
        Assert.Equal(2, notes.Count);
    }

    /// <summary>
    /// The search needs its Words. Until they are there the button can't be pressed, and calling
    /// SendCommand directly has no effect either: only the later search is heard.
    /// </summary>
    [Fact]
    public void AnIncompleteCommandSwitchesItsButtonOff()
    {
        var desk = Show("""<CommandContext AssociatedCommandType="SearchClientCommand" />""");
        var context = screen["Button"].Get<CommandContext>()!;
        Assert.False(screen["Button"].Get<Button>()!.Interactable);
        context.SendCommand();

        context.UpdateCommand("Words", "lamp");
        screen.Tap("Button");

        Assert.Equal(["search lamp"], desk.Heard);
    }

    [Fact]
    public void FiltersDropAndReplaceAllButSystemCommands()
    {
        using var log = new LogCapture(); // for the bell, which breaks later
        var filters = new CompoundClientCommandFilter { new Filter(_ => null) };
        screen.Services.RegisterSingleton<IClientCommandFilter>(filters);
        var desk = Show("""<CommandContext AssociatedCommandType="BuyClientCommand" />""");
        var context = screen["Button"].Get<CommandContext>()!;

        // The filter drops the command, and SendCommand reports that with false. The bell is a
        // system command and passes the same filter untouched.
        Assert.False(context.SendCommand(new BuyClientCommand()));
        Assert.True(context.SendCommand(new RingBellClientCommand()));
        // The second filter is still asked after the first has answered null, and the last answer
        // counts.
        filters.Add(new Filter(_ => new BuyClientCommand { Ware = "instead" }));
        context.SendCommand(new BuyClientCommand());

        Assert.Equal(["ring", "buy instead for 0"], desk.Heard);
    }

    /// <summary>
    /// The bell fails only after its handler has given back control, so no caller is left to catch
    /// the exception. It reaches the log a frame or two later.
    /// </summary>
    [Fact]
    public void AHandlerThatFailsLaterIsLogged()
    {
        using var log = new LogCapture();
        Show("""<CommandContext AssociatedCommandType="RingBellClientCommand" />""");

        screen.Tap("Button");
        screen.Step(.016f, frames: 2);

        Assert.Contains("the bell broke", Assert.Single(log.Lines));
    }

    /// <summary>
    /// The rows are an unknown field of the command, a fixed text for Price, which can't take it,
    /// an unknown field of the view model, and an unknown command type. The last message also
    /// carries the path of the object, so the place can be found in the markup.
    /// </summary>
    [Theory]
    [InlineData("""<CommandContext AssociatedCommandType="BuyClientCommand"><CommandFieldBindings><Item CommandField="Cost" FixedValue="3" /></CommandFieldBindings></CommandContext>""", "member Cost of")]
    [InlineData("""<CommandContext AssociatedCommandType="BuyClientCommand"><CommandFieldBindings><Item CommandField="Price" FixedValue="3" /></CommandFieldBindings></CommandContext>""", "update member Price of")]
    [InlineData("""<CommandContext AssociatedCommandType="BuyClientCommand"><CommandFieldBindings><Item CommandField="Price" ViewModelField="Cost" /></CommandFieldBindings></CommandContext>""", "value for Cost")]
    [InlineData("""<CommandContext AssociatedCommandType="BuyNothing" />""", "of type BuyNothing for /Canvas/Shop/Button")]
    public void AMistakeInACommandIsReported(string context, string expected)
    {
        Show(context);
        Assert.Contains(expected, screen.Log.Errors.First());
    }

    [Fact]
    public void ACommandThatNobodyHandlesIsAnError()
    {
        // Removes the desk but leaves the button. The step lets the removal take effect before the
        // command looks for a handler.
        Show("""<CommandContext AssociatedCommandType="BuyClientCommand" />""").Destroy();
        screen.Step(.016f);

        var error = Assert.Throws<InvalidOperationException>(() => { screen["Button"].Get<CommandContext>()!.SendCommand(); });

        Assert.Contains("parents of 'Button' is able to handle", error.Message);
    }
}
