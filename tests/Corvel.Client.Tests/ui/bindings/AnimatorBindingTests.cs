/*
 * Checks the bindings that turn values of a view model into animator parameters, triggers and
 * rising numbers. Show builds an animator with two states and binds it to the shared box; a test
 * then sets box.Value and steps the screen, since the bindings act with time and not at once. The
 * state's name, the parameters and the texts on screen tell what arrived. The last test builds its
 * own screen and needs no animator.
 */
namespace Corvel.Client.Tests.UI.Bindings;

public sealed class AnimatorBindingTests : IDisposable
{
    readonly TestScreen screen = new();
    readonly Box box = new();

    public void Dispose() => screen.Dispose();

    /// <summary>An animator that rests until "Jump" is fired, which takes half a second.</summary>
    Animator Show(string binding)
    {
        var it = screen.Show($"""<Object name="It"><DataContext AssociatedViewModelType="Box" /><Animator />{binding}</Object>""");
        var jump = new AnimatorTransition { To = "Jumping", Conditions = [new() { Parameter = "Jump" }] };
        // Leads back by itself when the clip of .5 seconds is over, so a test has to look at
        // "Jumping" before that.
        var back = new AnimatorTransition { To = "Resting", AfterClip = true };
        it.Get<Animator>()!.Controller = new()
        {
            Parameters =
            [
                new() { Name = "Jump", Kind = AnimatorParameterKind.Trigger }, new() { Name = "Level", Kind = AnimatorParameterKind.Int },
                new() { Name = "Idle", Kind = AnimatorParameterKind.Bool }, new() { Name = "Run", Kind = AnimatorParameterKind.Bool },
            ],
            States = [new() { Name = "Resting", Transitions = [jump] }, new() { Name = "Jumping", Clip = new() { Length = .5f }, Transitions = [back] }],
        };
        // The context is initialized only after the controller is complete. The box is still empty
        // then, which is why the bindings allow null.
        screen.Services.Inject(it.Get<DataContext>()!);
        it.Get<DataContext>()!.Initialize(box);
        return it.Get<Animator>()!;
    }

    [Fact]
    public void TheLastParameterOfAFrameCounts()
    {
        var animator = Show("""<AnimatorBinding AssociatedMember="Value" AllowNullValues="true" />""");

        box.Value = new AnimatorBindingData<int>("Level", 2);
        box.Value = new AnimatorBindingData<int>("Level", 3);
        // Neither value has been applied yet; the step applies the later one.
        Assert.Equal(0, animator.GetInt("Level"));
        screen.Step(.016f);

        Assert.Equal(3, animator.GetInt("Level"));
    }

    [Fact]
    public void OneStateIsOnAndTheOthersAreOff()
    {
        using var log = new LogCapture();
        var animator = Show("""<AnimatorEnumBinding AssociatedMember="Value" AllowNullValues="true"><ExpectedValues><Item>Idle</Item><Item>Run</Item></ExpectedValues></AnimatorEnumBinding>""");

        Change("Idle");
        Assert.Equal((true, false), State());

        // A change made while the object is inactive is not lost: "Run" takes over once it is
        // active again and time has passed.
        animator.Owner.SetActive(false);
        Change("Run");
        Assert.Equal((true, false), State());
        animator.Owner.SetActive(true);
        screen.Step(.1f, frames: 3);
        Assert.Equal((false, true), State());

        // "Jump" is not among the expected values, so both states go off and a single line is
        // logged.
        Change("Jump");
        Assert.Equal((false, false), State());
        Assert.Contains("wrong value of Jump at It", Assert.Single(log.Lines));

        void Change(string name)
        {
            box.Value = new AnimatorEnumBindingData(name, .2f);
            screen.Step(.1f, frames: 3);
        }
        (bool, bool) State() => (animator.GetBool("Idle"), animator.GetBool("Run"));
    }

    [Fact]
    public void TheEndOfAnAnimationIsHeardAndMayStartTheNext()
    {
        var ends = 0;
        var animator = Show("""<AnimationTriggerBinding AssociatedMember="Value" AllowNullValues="true" />""");
        // The animator is enabled only while there is something to play, and is off again at the
        // end.
        Assert.False(animator.Enabled);

        box.Value = new AnimationTriggerBindingData("Jump", () =>
        {
            ends++;
            // The next jump is set from inside the callback of the first, so the binding must
            // accept a new value while it reports an end.
            box.Value = new AnimationTriggerBindingData("Jump", () => ends++);
        });
        screen.Step(.1f, frames: 3);
        Assert.Equal("Jumping", animator.StateName);
        // Two more seconds cover the rest of the first jump and the whole second one.
        screen.Step(.1f, frames: 20);

        Assert.Equal(2, ends);
        Assert.False(animator.Enabled);
    }

    [Fact]
    public void AChangedValueFiresItsTriggerAfterAWhile()
    {
        var animator = Show("""<AnimateOnChangeBinding AssociatedMember="Value" AllowNullValues="true" setTrigger="Jump" delayInMilliseconds="150" />""");

        // Neither the first value nor its repetition counts as a change, so nothing is fired in
        // half a second.
        box.Value = 3;
        box.Value = 3;
        screen.Step(.1f, frames: 5);
        Assert.Equal("Resting", animator.StateName);

        box.Value = 4;
        screen.Step(.1f);
        Assert.Equal("Resting", animator.StateName);
        // The delay of 150 milliseconds is not over after one step of 100 but is after three, and
        // the jump is still running then.
        screen.Step(.1f, frames: 2);
        Assert.Equal("Jumping", animator.StateName);
    }

    [Fact]
    public void TheDifferenceOfANumberRises()
    {
        // Set before the screen is shown, so 10 is the starting point and causes no rise.
        box.Value = 10;
        screen.Show("""
            <Object><DataContext AssociatedViewModelType="Box" />
              <Object name="It"><StatIncreaseEffectBinding AssociatedMember="Value" statIncreaseTemplate="Rise" /></Object>
              <Object name="Rise" active="false"><Text /><StatIncreaseEffect text="." /></Object>
            </Object>
            """, box);
        screen.Step(.1f);
        Assert.Empty(screen.TextsOf("Rise"));

        // A long after an int: the difference is taken across number types, 15 - 10 = +5.
        box.Value = 15L;
        screen.Step(.1f);
        Assert.Equal(["+5"], screen.TextsOf("Rise"));

        box.Value = 12;
        screen.Step(.1f);
        Assert.Equal(["-3"], screen.TextsOf("Rise"));

        // Another view model brings its own starting point. Compared with the old 12, its 90 would
        // have shown +78.
        screen["It"].InParents<DataContext>()!.Initialize(new Box { Value = 90 });
        screen.Step(.1f);
        Assert.Equal(["-3"], screen.TextsOf("Rise"));
    }
}
