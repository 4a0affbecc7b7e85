/*
 * Tests small parts that share little with each other: a button that changes a state machine's
 * state, a flying coin, bindings for figures, the offset of a head, a coloured beam and attacks in
 * a group. Each test builds its own little scene and moves time by explicit steps or waits, so
 * none depends on another. The types at the end serve the button's test and the bindings' test.
 */
namespace Corvel.Client.Tests.Spare;

using System.Numerics;
using Corvel.Client.Tests.App;
using Corvel.Client.Tests.Net;
using Corvel.Client.Tests.UI;
using Newtonsoft.Json;
using Orlend.Sdk.ModelFramework;

public sealed class ShelfTests
{
    [Fact]
    public void AButtonChangesTheStateOfAModelsMachine()
    {
        using var screens = new ScreenWorld().Started();
        var clock = new ManualClock();
        var device = new Device(new FoyerGame(clock), clock, transport: null, offline: true).Join();
        var foyer = (Foyer)device.Pipeline.GameManager!.Primary;
        // The model hands out the same machine that the screens run on, so a command sent to the
        // device's model moves the visible stack.
        foyer.Machine = screens.Machine;
        var button = SceneObject.Create("Door").Add<StateMachineCommandContext>();
        screens.Services.RegisterSingleton(device.Pipeline).RegisterSingleton<IStateMachineContainer>(foyer).Inject(button);
        button.AssociatedStateId = "RosterState";

        button.SendCommand();
        ScreenWorld.Until(() => screens.Stack.StartsWith("RosterState", StringComparison.Ordinal));
        // The change is told where the command's own doings are, and nothing after it.
        ScreenWorld.Until(() => screens.Machine.LoggingService == screens.Log);
        Assert.Contains("Trace: Completed state change: Entry, state RosterState", device.Log.Entries);
        Assert.DoesNotContain(screens.Log.Entries, entry => entry.EndsWith("state RosterState", StringComparison.Ordinal));

        // Opened only now, so that it catches nothing of the successful change. Without a command
        // type the button has to complain in the log.
        using var log = new LogCapture();
        button.CommandType = null;
        button.SendCommand();
        ScreenWorld.Until(() => log.Lines.Any(line => line.Contains("Game model needs define a commands derived from ChangeStateCommandBase.")));
    }

    /// <summary>Fast at first; its size grows and shrinks again.</summary>
    [Fact]
    public void AFlightTakesItsTime()
    {
        using var world = new World();
        var target = SceneObject.Create("Purse").Add<FlyingMovementTarget>();
        target.Owner.WorldPosition = new(10, 0, 0);
        var (flight, landed) = (SceneObject.Create("Coin").Add<LerpAnimateFlyingMovement>(), 0);
        flight.Initialize(target, Vector3.Zero, duration: 1, seekDelay: .2f, () => landed++);
        Loop.Step(.1f);
        // The first step of .1 lies within the delay of .2, so the coin has not moved.
        Assert.Equal(0, flight.Owner.WorldPosition.X);
        for (var step = 0; step < 5; step++) Loop.Step(.1f);
        // By now .6 has passed. The coin is at about 7.07 of 10, past the middle, is back at its
        // normal size and has not landed. The tolerance of .02 takes up the rounding of the steps.
        Assert.Equal((7.07f, 1, 0), (flight.Owner.WorldPosition.X, flight.Owner.LocalScale.X, landed), (expected, actual) =>
            Math.Abs(expected.Item1 - actual.Item1) < .02f && Math.Abs(expected.Item2 - actual.Item2) < .02f && expected.Item3 == actual.Item3);
        for (var step = 0; step < 9; step++) Loop.Step(.1f);
        // The steps add up to 1.5, well past the duration, so this also shows that landing is told
        // once and not at each later step.
        Assert.Equal(1, landed);
    }

    [Fact]
    public void TheViewModelNamesWhatAFigureDoesAndWhereThingsFly()
    {
        using var screen = new TestScreen();
        var root = screen.Show("""
            <Object name="Place">
              <DataContext AssociatedViewModelType="Bindable" />
              <UIProjector AnimatorState="Idle" />
              <UIProjectorAnimationStateBinding AssociatedMember="State" />
              <UIProjectorAnimationParameterBinding AssociatedMember="Parameter" />
              <FlyingMovementTargetBinding AssociatedMember="State" />
            </Object>
            """, new Bindable("Dance", ""));
        var projector = root.Get<UIProjector>()!;
        Assert.Equal(("Dance", ""), (projector.AnimatorState, projector.AnimatorParameter));
        Assert.Equal("Dance", root.Get<IFlyingMovementTarget>()!.FlyingMovementTargetId);
        // An empty name changes nothing: the figure goes on with Dance while the new parameter is
        // taken.
        root.Get<DataContext>()!.Initialize(new Bindable("", "IsTired"));
        Assert.Equal(("Dance", "IsTired"), (projector.AnimatorState, projector.AnimatorParameter));
    }

    [Fact]
    public void AHeadStandsWhereItIsWanted()
    {
        using var screen = new TestScreen();
        SceneObject.Create("Eye").Add<Camera>().OrthographicSize = 5;
        var figure = SceneObject.Create("Giant");
        var head = SceneObject.Create("head", figure);
        (figure.WorldPosition, head.LocalPosition) = (new(3, 1, 0), new(0, 4, 0));

        // The head starts at (3, 5). An orthographic size of 5 is half the view's height, so the
        // screen is 10 units high and a quarter of it is 2.5. The figure is moved until its head,
        // not its own origin, stands that far above the middle.
        CharacterCanvasOffset.ApplyCharacterOffset(figure, "Canvas", new(0, Screen.Height / 4));
        Assert.Equal(new(0, 2.5f), new Vector2(head.WorldPosition.X, head.WorldPosition.Y), (a, b) => Vector2.Distance(a, b) < .001f);
    }

    [Fact]
    public void ABeamTakesTheColourOfACraft()
    {
        using var world = new World();
        var place = SceneObject.Create("Place");
        var beam = SceneObject.Create("Beam", place);
        beam.SetActive(false);
        var light = place.Add<TeamSelectionEffectController>();
        // Without particles the call must fail with the field's name, not do nothing.
        Assert.Contains("_beamParticleSystem is missing", Assert.Throws<InvalidOperationException>(light.PlayVFX).Message);

        var particles = beam.Add<ParticleSystem>();
        // Otherwise the particles could start on their own, and IsPlaying would not show that
        // PlayVFX did it.
        particles.PlayOnWake = false;
        beam.Add<ParticleRenderer>().Material = new();
        light.PlayVFX();
        light.SetFactionColors(3);
        Assert.Equal((true, 3), (particles.IsPlaying, beam.Get<ParticleRenderer>()!.Material!.GetFloat("_GradientRow")));
    }

    [Fact]
    public void FiguresOfAGroupAttackTogether()
    {
        using var screen = new TestScreen();
        var (first, second, stranger) = (Head("Hydra"), Head("Hydra"), Head("Wolf"));

        // Just the second head is told to attack. The first follows because it shares the group
        // id, and the wolf stays at rest.
        second.Owner.Get<SynchronizedAnimationGroupController>()!.AnimateAttack(isAbility: false);
        screen.Step(.1f, frames: 2);
        Assert.Equal(["Biting", "Biting", "Resting"], new[] { first, second, stranger }.Select(head => head.StateName));

        // Builds a head that goes from Resting to Biting on the trigger "attack". The clip lasts
        // 5, far longer than the two short frames played, so a bite is still going on when the
        // states are read.
        Animator Head(string group)
        {
            var animator = screen.Show($"""<Object name="Head"><Animator /><SynchronizedAnimationGroupController groupId="{group}" /></Object>""").Get<Animator>()!;
            var bite = new AnimatorTransition { To = "Biting", Conditions = [new() { Parameter = "attack" }] };
            animator.Controller = new()
            {
                Parameters = [new() { Name = "attack", Kind = AnimatorParameterKind.Trigger }],
                States = [new() { Name = "Resting", Transitions = [bite] }, new() { Name = "Biting", Clip = new() { Length = 5 } }],
            };
            return animator;
        }
    }

    /// <summary>
    /// Starts a session whose primary model is a Foyer, on the test's own clock. Sessions come from
    /// the overload that takes the interface; the other one throws.
    /// </summary>
    sealed class FoyerGame(TimeProvider clock) : IGameEntryPoint2
    {
        public IGameSession CreateSession(ICreateSessionContext context) => new GameManager(
            Orchard.Serializer, [], new DefaultSupportViewDefinitionProvider([]), new SupportSearchIndexDefinition(), [], () => new Foyer(), context, null, clock);

        public IGameSession CreateSession(CreateSessionContext context) => throw new NotSupportedException();
    }
}

public sealed class Foyer : PrimaryModel, IStateMachineContainer
{
    /// <summary>
    /// Kept out of the JSON, as a running machine is no part of the model's data. It is null until
    /// the test sets it, which must happen before a command asks for it.
    /// </summary>
    [JsonIgnore] public IStateMachine Machine { get; set; } = null!;

    public IStateMachine GetStateMachine() => Machine;
}

/// <summary>
/// Has no body: the behaviour comes from the base class, and the type argument ties it to Foyer.
/// </summary>
public sealed class ChangeFoyerStateCommand : ChangeStateCommandBase<Foyer>;

/// <summary>
/// The screen's markup names this type and both its properties as text, so a rename here has to be
/// made there, too; the compiler will not notice.
/// </summary>
public sealed record Bindable(string State, string Parameter) : IViewModel;
