namespace Corvel.ChapterMap;

/// <summary>The road of a chapter's map: laid through the map's nodes when the map opens.</summary>
public sealed class MeshPathBuilder : Component
{
    [Setting] int _meshRound = 4;
    [Setting] float _meshWidth = 10;

    /// <summary>None: as wide as at the start.</summary>
    [Setting] float? _farWidth = null;
    [Setting] float _meshEvenlySpacedPoints = 5;

    /// <summary>Carries the nodes, and who reads them.</summary>
    public SceneObject? Nodes { get; set; }

    public CurveType CurveTypeFlag { get; set; } = CurveType.Line;

    public Material? Material { get; set; }

    public INodesReader? NodesReader { get; private set; }

    public CurveData? CurveData { get; private set; }

    public ICurve? Curve { get; private set; }

    public MeshBuilder? MeshBuilder { get; private set; }

    /// <summary>Lays the road anew through the nodes as they stand now.</summary>
    public void Generate()
    {
        FindReader();
        var nodes = NodesReader!.GetAllNodesWithSegments();
        CurveData = new(nodes, NodesReader.GetHiddenNodes(), NodesReader.GetPathSegmentsCount());
        InitCurve();
        Curve!.Generate();
        BuildMesh();
    }

    /// <summary>Shows the road, and lays it first if nobody has.</summary>
    /// <param name="curveInit">Makes the line anew although there is one.</param>
    public void Resume(bool curveInit)
    {
        if (CurveTypeFlag == CurveType.None) throw new InvalidOperationException("CurveType is not defined!");
        if (CurveData is null)
        {
            Generate();
            return;
        }
        // A line that stands has its mesh: the nodes of a map do not move while it is shown.
        if (!curveInit) return;
        FindReader();
        InitCurve();
        Curve!.Resume();
        BuildMesh();
    }

    void FindReader() => NodesReader = Nodes is null
        ? throw new InvalidOperationException("Nodes reference is missing!")
        : Nodes.Get<INodesReader>() ?? throw new InvalidOperationException(
            "INodesReader reference is missing! - Nodes object not contain type of INodeReader component!");

    void InitCurve() => Curve = CurveTypeFlag switch
    {
        CurveType.Bezier => new BezierCurve(CurveData!),
        CurveType.CornerLine => new CornerLineCurve(CurveData!),
        CurveType.Line => new LineCurve(CurveData!),
        _ => throw new InvalidOperationException("CurveType is not defined!"),
    };

    void BuildMesh()
    {
        MeshBuilder = new((ICurveMesh)Curve!, Owner.GetOrAdd<MeshImage>());
        MeshBuilder.Generate(Material, _meshWidth, _farWidth ?? _meshWidth, _meshEvenlySpacedPoints, _meshRound);
    }
}
