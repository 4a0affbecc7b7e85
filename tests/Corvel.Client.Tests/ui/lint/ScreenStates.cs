namespace Corvel.Client.Tests.UI.Lint;

using System.Xml.Linq;

/// <summary>The states of the game and their views, as the graphs name them.</summary>
static class ScreenStates
{
    public static HashSet<string> Names { get; } = [.. Read("Graph").Concat(Read("GraphToCome")).Select(node => (string)node.Attribute("id")!)];

    public static IEnumerable<string> ViewsOf(string graph) => Read(graph).Descendants("EnterShow").Elements("Item").Select(view => (string)view.Attribute("view")!);

    static IEnumerable<XElement> Read(string graph) =>
        XDocument.Load(Path.Combine(AppContext.BaseDirectory, "assets/ui/screens", graph + ".xml")).Root!.Element("Nodes")!.Elements("Item");
}
