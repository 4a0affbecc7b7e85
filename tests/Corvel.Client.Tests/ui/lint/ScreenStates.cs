namespace Corvel.Client.Tests.UI.Lint;

using System.Xml.Linq;

/// <summary>The states of the game and their views, as the graph names them.</summary>
static class ScreenStates
{
    public static HashSet<string> Names { get; } = [.. Nodes.Select(node => (string)node.Attribute("id")!)];

    public static IEnumerable<string> Views => Nodes.Descendants("EnterShow").Elements("Item").Select(view => (string)view.Attribute("view")!);

    static IEnumerable<XElement> Nodes =>
        XDocument.Load(Path.Combine(AppContext.BaseDirectory, "assets/ui/screens/Graph.xml")).Root!.Element("Nodes")!.Elements("Item");
}
