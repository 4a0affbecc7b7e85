namespace Corvel.Packages;

using System.Text;
using System.Text.RegularExpressions;
using System.Xml.Linq;

/// <summary>What somebody downloads, unpacks and starts with a double click.</summary>
/// <param name="Name">Names the system to players.</param>
/// <param name="Runtime">Names it to .NET.</param>
sealed partial record Package(string Name, string Runtime)
{
    public static readonly Package[] All =
    [
        new("windows-x64", "win-x64"), new("macos-arm64", "osx-arm64"), new("macos-x64", "osx-x64"), new("linux-x64", "linux-x64"), new("linux-arm64", "linux-arm64"),
    ];

    /// <summary>The number of this program is that of the game.</summary>
    static readonly string Version = typeof(Package).Assembly.GetName().Version!.ToString(3);

    static readonly string Texts = Path.Combine(AppContext.BaseDirectory, "texts");

    string System => Name.Split('-')[0];

    /// <param name="parts">Holds the program, and the folder of its files.</param>
    /// <returns>The package.</returns>
    public string Pack(string parts, Icon icon, string output)
    {
        var game = Path.Combine(parts, "game");
        Directory.GetFiles(game).Where(part => ForDevelopers().IsMatch(Path.GetFileName(part))).ToList().ForEach(File.Delete);
        WriteText(parts, "LICENCES.txt", DescribeLicences(game));
        WriteText(parts, "README.txt", Read($"README-{System}.txt"));
        var file = Path.Combine(output, $"Brenmoor-{Version}-{Name}{(System == "linux" ? ".tar.gz" : ".zip")}");
        switch (System)
        {
            case "windows":
                Archive.WriteZip(file, parts, "Brenmoor", "Brenmoor.exe");
                break;
            case "macos":
                MakeApp(parts, icon);
                Archive.WriteZip(file, parts, "Brenmoor", "Brenmoor.app/Contents/MacOS/Brenmoor");
                break;
            default:
                File.WriteAllBytes(Path.Combine(parts, "Brenmoor.png"), icon.Paint(256));
                WriteText(parts, "Brenmoor.desktop", Read("Brenmoor.desktop"));
                Archive.WriteTar(file, parts, "Brenmoor", "Brenmoor");
                break;
        }
        return file;
    }

    void MakeApp(string parts, Icon icon)
    {
        var contents = Path.Combine(parts, "Brenmoor.app", "Contents");
        var (programs, resources) = (Path.Combine(contents, "MacOS"), Path.Combine(contents, "Resources"));
        Directory.CreateDirectory(programs);
        Directory.CreateDirectory(resources);
        File.Move(Path.Combine(parts, "Brenmoor"), Path.Combine(programs, "Brenmoor"));
        Directory.Move(Path.Combine(parts, "game"), Path.Combine(resources, "game"));
        File.WriteAllBytes(Path.Combine(resources, "Brenmoor.icns"), icon.ForMac());
        WriteText(contents, "Info.plist", Read("Info.plist"));
        Seal.Close(contents, Read("CodeResources"));
    }

    /// <summary>What the game's own credits tell, with every licence in full.</summary>
    static string DescribeLicences(string game)
    {
        var credits = Path.Combine(game, "assets", "credits");
        var works = XElement.Load(Path.Combine(credits, "Credits.xml")).Descendants("Item").ToList();
        var text = new StringBuilder("Brenmoor contains work of others:\n\n");
        foreach (var work in works) text.Append($"{work.Attribute("Name")!.Value}\n    {work.Attribute("By")!.Value}\n    {work.Attribute("Licence")!.Value}\n");
        foreach (var licence in works.Select(work => work.Attribute("Licence")!.Value).Distinct())
            text.Append($"\n---- {licence} ----\n\n{File.ReadAllText(Path.Combine(credits, licence + ".txt")).Trim()}\n");
        var notices = Path.Combine(game, "notices");
        foreach (var library in Directory.GetFiles(notices).Order(StringComparer.Ordinal).GroupBy(File.ReadAllText, Path.GetFileNameWithoutExtension))
            text.Append($"\n---- Inside {string.Join(", ", library)} ----\n\n{library.Key.Trim()}\n");
        Directory.Delete(notices, recursive: true);
        return text.ToString();
    }

    static string Read(string text) => File.ReadAllText(Path.Combine(Texts, text)).Replace("{Version}", Version);

    /// <summary>With the line ends that even the oldest editors of Windows know.</summary>
    void WriteText(string folder, string name, string text) =>
        File.WriteAllText(Path.Combine(folder, name), text.ReplaceLineEndings(System == "windows" ? "\r\n" : "\n"));

    /// <summary>Symbols, and what only debuggers and profilers load.</summary>
    [GeneratedRegex(@"\.pdb$|^(lib)?(mscordaccore|mscordbi|coreclrtraceptprovider|clrgc|createdump|Microsoft\.DiaSymReader)|^Corvel\.Game(\.exe)?$")]
    private static partial Regex ForDevelopers();
}
