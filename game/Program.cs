using Corvel.Engine;
using Corvel.Game;
using Corvel.UI;

KnownTypes.Register(typeof(DataContext).Assembly);
var folders = AppFolders.For("Brenmoor");
#if DEBUG
using var world = new World(folders.WithSourceAssets());
using var reload = new TemplateReload();
#else
using var world = new World(folders);
#endif
try
{
    using var window = new GameWindow(world, "Brenmoor");
    using var sound = AudioDevice.Open(world.Audio);
    var title = TitleScene.Open();
    window.Back += () =>
    {
        if (!title.GoBack()) window.Close();
    };
    window.Run();
    return 0;
}
catch (WindowException error)
{
    Console.Error.WriteLine(error.Message);
    return 1;
}
