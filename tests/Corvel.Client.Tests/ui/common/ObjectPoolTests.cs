/*
 * Checks pools that lend out copies of a template and take them back. ObjectPool serves one path,
 * while EnumVariantPool and VariantPoolDictionary keep a pool per name and put that name into the
 * path. Templates are installed on the screen as small XML files, and returned objects rest
 * inactive under root. Spark shows whether a copy got its services before it woke.
 */
namespace Corvel.Client.Tests.UI.Common;

using Corvel.Battle;
using System.Numerics;

public sealed class ObjectPoolTests : IDisposable
{
    /// <summary>Notes whether its services were there when it woke.</summary>
    public sealed class Spark : Component
    {
        /// <summary>
        /// Filled by injection. If a copy woke before its services were injected, this would still
        /// be null in OnWake and WokeReady would be false.
        /// </summary>
        [Inject] ShopWindow? shop = null;
        public bool WokeReady { get; private set; }
        protected override void OnWake() => WokeReady = shop is not null;
    }

    readonly TestScreen screen = new();
    readonly AddressableResourceService service = new();
    readonly SceneObject root, board;

    public ObjectPoolTests()
    {
        screen.Services.RegisterSingleton(new ShopWindow());
        screen.Install("sparks/Red.xml", "<Object name='Red'><Spark /></Object>");
        screen.Install("sparks/Blue.xml", "<Object name='Blue'><Spark /></Object>");
        (root, board) = (SceneObject.Create("Pool"), SceneObject.Create("Board"));
        board.LocalPosition = new(3, 0, 0);
    }

    public void Dispose() => screen.Dispose();

    ObjectPool<Spark> CreatePool(int stock = 0) => new("sparks/Red", root, service, stock, screen.Services);

    [Fact]
    public void TheLastOneReturnedIsTheFirstOneOut()
    {
        var pool = CreatePool(stock: 1);
        // The stock is one, so the second lease needs another copy. Leased with a parent, a spark
        // moves under it; leased with a position, it stays under root and is placed in the world.
        var (a, b) = (pool.Lease(board), pool.Lease(new Vector3(1, 2, 0)));
        Assert.Equal(("Red-pool", true, board), (a.Owner.Name, a.WokeReady, a.Owner.Parent));
        Assert.Equal((root, new Vector3(1, 2, 0)), (b.Owner.Parent, b.Owner.WorldPosition));

        pool.Recycle(b);
        pool.Recycle(a);
        Assert.Equal((root, false), (a.Owner.Parent, a.Owner.ActiveSelf));

        // b was returned first and a last, so a comes out first.
        Assert.Equal([a, b], [pool.Lease(board), pool.Lease(board)]);
        // A pool takes back only what it has lent; a spark from another pool is refused.
        Assert.Throws<ArgumentException>(() => CreatePool().Recycle(a));
    }

    /// <summary>
    /// The template exists but has no Spark on it. The loading task fails, and Lease throws with
    /// the path in its message instead of waiting for a template that can't come.
    /// </summary>
    [Fact]
    public void APoolWithoutATemplateSaysSoInsteadOfWaiting()
    {
        using var log = new LogCapture();
        screen.Install("sparks/Empty.xml", "<Object name='Empty' />");
        var pool = new ObjectPool<Spark>("sparks/Empty", root, service, 0, null);

        Assert.True(pool.LoadingTask!.IsFaulted);
        Assert.Contains("sparks/Empty wasn't loaded", Assert.Throws<InvalidOperationException>(() => pool.Lease(board)).Message);
    }

    enum Sparks { Red, Blue }

    enum MoreSparks { Red, Green }

    [Fact]
    public void EveryValueHasItsOwnPool()
    {
        using var log = new LogCapture();
        using var pools = new EnumVariantPool<Spark, Sparks>("sparks/{0}", root, service, screen.Services);
        var blue = pools.Lease(Sparks.Blue, board);
        Assert.Equal("Blue-pool", blue.Owner.Name);
        pools.Recycle(blue);
        // The spark is already back. Taking it a second time could lend one object to two users.
        Assert.Throws<InvalidOperationException>(() => pools.Recycle(blue));

        // No template is installed for Green. The enum pool then fails as a whole, while the
        // tolerant dictionary keeps Red and has no pool for Green.
        Assert.True(new EnumVariantPool<Spark, MoreSparks>("sparks/{0}", root, service, null).LoadingTask.IsFaulted);
        var tolerant = new VariantPoolDictionary<Spark>("sparks/{0}", new HashSet<string> { "Red", "Green" }, root, service, errorTolerant: true, null);
        Assert.Equal((true, false), (tolerant.HasPoolFor("Red"), tolerant.HasPoolFor("Green")));
    }
}
