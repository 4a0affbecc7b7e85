namespace Corvel.Engine;

/// <summary>Which screens there are, what each shows and hides, and where one can go from there.</summary>
public sealed class UiGraph : DataAsset
{
    public List<UiNode> Nodes { get; set; } = [];

    public UiNode? Find(string id) => Nodes.Find(node => node.Id == id);

    protected internal override void OnLoaded()
    {
        foreach (var group in Nodes.GroupBy(node => node.Id))
            if (group.Count() > 1) throw new FormatException($"{group.Count()} nodes have the id \"{group.Key}\"");
        foreach (var node in Nodes)
        {
            node.Graph = this;
            foreach (var output in node.Outputs)
            {
                output.Source = node.Id;
                if (output.Targets.Find(target => Find(target) is null) is { } missing)
                    throw new FormatException($"node \"{node.Id}\" leads to \"{missing}\", and there is no such node");
            }
        }
    }
}
