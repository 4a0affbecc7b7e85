namespace Corvel.UI;

/// <summary>Builds a bar of separate pieces and lights the first ones.</summary>
public sealed class ChunkedProgressBarBinding : BindingBase
{
    readonly List<ChunkedProgressBarChunk> _chunks = [];

    public ChunkedProgressBarChunk? ChunkTemplate { get; set; }

    /// <summary>How many are lit, and how many there are.</summary>
    public override IReadOnlyList<Type> ExpectedTypes { get; } = [typeof((int, int))];

    public override void Bind()
    {
        if (GetValueFromDataContext<object>() is not (int lit, int total))
            throw new InvalidOperationException($"Couldn't bind data of type {GetValueFromDataContext()?.GetType()} to ChunkedProgressBarBinding.");
        while (_chunks.Count > Math.Max(0, total))
        {
            _chunks[^1].Owner.Destroy();
            _chunks.RemoveAt(_chunks.Count - 1);
        }
        while (_chunks.Count < total) _chunks.Add(ChunkTemplate!.Owner.Copy(Owner).Get<ChunkedProgressBarChunk>()!);
        for (var i = 0; i < _chunks.Count; i++) _chunks[i].SetChunkActive(i < lit);
    }
}

/// <summary>A piece of a bar.</summary>
public sealed class ChunkedProgressBarChunk : Component
{
    /// <summary>Shows while the piece is lit.</summary>
    public SceneObject? Image { get; set; }

    public void SetChunkActive(bool isActive) => Image!.SetActive(isActive);
}
