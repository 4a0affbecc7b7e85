namespace Corvel.Client.Tests.UI.Lint;

using System.Xml.Linq;

/// <summary>The states of the game and their views, as the graph names them.</summary>
static class ScreenStates
{
    public static HashSet<string> Names { get; } = [.. Graph.Select(node => (string)node.Attribute("id")!)];

    public static IEnumerable<string> Views => Graph.Descendants("EnterShow").Elements("Item").Select(view => (string)view.Attribute("view")!);

    static IEnumerable<XElement> Graph =>
        XDocument.Load(Path.Combine(AppContext.BaseDirectory, "assets/ui/screens/Graph.xml")).Root!.Element("Nodes")!.Elements("Item");
}
