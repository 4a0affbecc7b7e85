using System.Globalization;
using System.Runtime.InteropServices;
using Corvel;
using Corvel.Engine;
using Corvel.UI;
using Orlend.RuntimeInformation;
using Orlend.Sdk.Logging;

// A variable in the player's environment can bring the machine's culture back, and with it other signs in numbers than rules and content have.
CultureInfo.DefaultThreadCurrentCulture = CultureInfo.DefaultThreadCurrentUICulture = CultureInfo.InvariantCulture;
#if !DEBUG
// Players have no terminal: whatever ends the game is said in a window.
AppDomain.CurrentDomain.UnhandledException += static (_, end) => GameWindow.Tell("Brenmoor", $"The game had to stop. What you have played is saved.\n\n{((Exception)end.ExceptionObject).Message}");
#endif
// Where Linux has no OpenSSL, .NET ends the program at the first hash, without an exception. It may know newer names than these,
// so the start goes on.
if (OperatingSystem.IsLinux() && !new[] { "libssl.so.3", "libssl.so.1.1" }.Any(name => NativeLibrary.TryLoad(name, out _)))
    GameWindow.Tell("Brenmoor", "The game needs OpenSSL, and this computer does not seem to have it.\nIf the game does not open now, install \"openssl\" with your system's packages, and start again.");
PictureLayers.Define();
KnownTypes.Register(typeof(DataContext).Assembly);
var folders = AppFolders.For("Brenmoor");
#if DEBUG
folders = Corvel.DevTools.DeveloperTools.ChooseFolders(ref args, folders).WithSourceAssets();
#endif
var (links, link) = (new LinkBox(folders.Persistent), args.FirstOrDefault(DeeplinkHandler.IsLink));
var first = FolderLock.Take(folders.Persistent);
// A game that is open already comes to the front, follows the link if there is one, and this start ends.
var isLeft = first is null && links.Leave(link ?? "");
bool IsTaken() => isLeft && links.IsEmpty;
// Whoever closes the game and opens it again at once meets the old one, still saving behind its closed window.
using var hold = first ?? FolderLock.Take(folders.Persistent, patience: TimeSpan.FromSeconds(10), IsTaken);
if (IsTaken()) return 0;
// Whoever goes on empties the box, also of what was left for a game that is gone.
links.Take();
#if DEBUG
PlexaLog.Install(Orlend.Sdk.Logging.LogLevel.Debug);
// F3 shows every line. The terminal hears them all only where somebody watches the tester play.
if (!args.Contains("--tester"))
{
    Log.Written -= Log.WriteToConsole;
    Log.Written += static line => { if (line.Level >= Corvel.Engine.LogLevel.Warning) Log.WriteToConsole(line); };
}
#else
PlexaLog.Install(Orlend.Sdk.Logging.LogLevel.Warn);
#endif
// A second game touches nothing of the first one's.
using var world = new World(hold is null ? null : folders);
#if DEBUG
LogManager.SetUdpEndpoint(BuildConfiguration.Active.LogUdpEndpoint);
using var reload = new TemplateReload();
#endif
// There is no game service yet: everybody plays without one, unless told otherwise.
if (!Prefs.Has(CommandContextStrategy.OfflineKey)) Prefs.SetInt(CommandContextStrategy.OfflineKey, 1);
try
{
    using var window = new GameWindow(world, "Brenmoor");
    window.SetIcon(Resources.Load<Sprite>("interface/AppIcon")!);
#if DEBUG
    args = Corvel.DevTools.DeveloperTools.Start(args, window);
#endif
    using var sound = new AudioDevice(world.Audio);
    window.SoundDeviceAdded += sound.Open;
    var start = SceneObject.Create("GameStart");
    if (hold is null) start.Add<SecondStart>();
    else
    {
        start.Add<GameStart>().Link = link ?? "";
        window.IsCalled = () =>
        {
            if (links.Take() is not { } called) return false;
            if (called.Length > 0) GameStart.Follow(called);
            return true;
        };
    }
    window.Back += () =>
    {
        if (World.Find<Bootstrapper>()?.GoBack() != true) window.Close();
    };
    window.Run();
    return 0;
}
catch (WindowException error)
{
    Console.Error.WriteLine(error.Message);
    GameWindow.Tell("Brenmoor", error.Message);
    return 1;
}
