/*
 * Checks how the container fills marked fields, properties and methods from registered singletons
 * and factories. A test registers first and then calls Inject, which looks up the exact type, goes
 * on into collections and [InjectMembers] objects, and finally notifies the object. The small
 * nested classes each provoke one case; the container is new for each test.
 */
namespace Corvel.Model.Tests.Framework;

public sealed class IocContainerTests
{
    readonly IocContainer container = new();

    interface ILamp;
    sealed class Lamp : ILamp;
    sealed record Shade(string Colour);

    class Room
    {
        [Inject] protected ILamp? lamp = null;
        public ILamp? Lamp => lamp;
    }

    sealed class Attic : Room, INotifyInjection
    {
        public string Colour => "red";
        /// <summary>
        /// The value of Colour is the argument for the factory from string to Shade, so "red" ends
        /// up inside the injected Shade.
        /// </summary>
        [Inject(nameof(Colour))] public Shade? Shade { get; private set; }
        /// <summary>
        /// Version is not registered; being optional, the field stays null instead of failing the
        /// injection.
        /// </summary>
        [Inject(optional: true)] public Version? Unknown = null;
        /// <summary>
        /// The Room itself is not replaced: the container fills the members of the object already
        /// here.
        /// </summary>
        [InjectMembers] public Room? Next;
        public int Notified;
        public void OnDependencyInjectionCompleted() => Notified++;
    }

    [Fact]
    public void MarkedMembersAreFilledAlsoInBasesAndNeighbours()
    {
        container.RegisterSingleton<ILamp>(new Lamp()).RegisterFactoryMethod<string, Shade>(colour => new(colour));
        var attic = new Attic { Next = new Room() };
        // The same object twice in one call is notified once; the separate call below adds one
        // more, which gives the expected 2.
        container.Inject(new List<Attic> { attic, attic });
        container.Inject(attic);
        Assert.Same(container.GetSingleton<ILamp>(), attic.Lamp);
        Assert.Same(attic.Lamp, attic.Next.Lamp);
        Assert.Equal(("red", null, 2), (attic.Shade!.Colour, attic.Unknown, attic.Notified));
    }

    sealed class Cellar
    {
        /// <summary>
        /// Runs during injection; its error must reach the caller itself, not wrapped in the
        /// TargetInvocationException that reflection normally produces.
        /// </summary>
        [Inject] void Enter(ILamp lamp) => throw new FormatException();
    }

    [Fact]
    public void AMethodFailsWithItsOwnError()
    {
        container.RegisterSingleton<ILamp>(new Lamp());
        Assert.Throws<FormatException>(() => container.Inject(new Cellar()));
    }

    [Fact]
    public void EqualObjectsAreFilledEach()
    {
        container.RegisterSingleton<ILamp>(new Lamp());
        // The twins are equal and share a hash code, so a container that remembered visited
        // objects by equality would skip the second one.
        var twins = new[] { new Twin(), new Twin() };
        container.Inject(twins);
        Assert.All(twins, twin => Assert.NotNull(twin.Lamp));
    }

    sealed record Twin
    {
        [Inject] ILamp? lamp = null;
        public ILamp? Lamp => lamp;
        public bool Equals(Twin? other) => other is not null;
        public override int GetHashCode() => 0;
    }

    [Fact]
    public void AFactoryMayBeAnExtensionOfAnObject()
    {
        // This delegate is bound to the lamp although Light is static, so its target is not the
        // instance of a declaring class.
        container.RegisterFactoryMethod<ILamp>(new Lamp().Light);
        var room = new Room();
        container.Inject(room);
        Assert.NotNull(room.Lamp);
    }

    [Fact]
    public void OnlyTheExactTypeIsFoundAndNothingIsReplacedByChance()
    {
        // Registered as Lamp, the type inferred here, so the ILamp that Room asks for is not
        // found.
        container.RegisterSingleton(new Lamp(), allowOverWrite: false);
        Assert.StartsWith("Attempt to inject a non-registered type ",
            Assert.Throws<InvalidOperationException>(() => container.Inject(new Room())).Message);
        Assert.Throws<InvalidOperationException>(() => container.RegisterSingleton(new Lamp(), allowOverWrite: false));
        // Nothing is registered under Room, so this refusal is not about overwriting: a Lamp is no
        // Room.
        Assert.Throws<InvalidOperationException>(() => container.RegisterSingleton(new Lamp(), typeof(Room), allowOverWrite: false));
        Assert.Equal("ILamp", Assert.Throws<ArgumentNullException>(() => container.GetRequiredSingleton<ILamp>()).ParamName);
    }
}

/// <summary>
/// Stands outside the test class because C# allows extension methods only in top-level static
/// classes.
/// </summary>
static class Lights
{
    public static T Light<T>(this T lamp) where T : class => lamp;
}
