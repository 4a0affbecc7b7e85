namespace Corvel.ChapterMap;

/// <summary>The looks of the nodes: for each state, from completed on, one for each type of mission.</summary>
public sealed class ChapterMapNodePrefabsConfigSO : DataAsset
{
    public List<ChapterMapNodePrefabGroups> Groups { get; set; } = [];

    public SceneObject GetDataByChapterNumber(int stateIdx, int typeIdx) => Groups[stateIdx].ShowTargets[typeIdx].ShowTargets[0];

    /// <summary>Missions of all types look the same once they are won.</summary>
    public SceneObject GetDataByChapterNumber(int stateIdx, int typeIdx, bool isCompleted, bool isAnimation) =>
        GetDataByChapterNumber(stateIdx, isCompleted || isAnimation ? 0 : typeIdx);
}

[SettingGroup]
public sealed class ChapterMapNodePrefabGroups
{
    public List<ChapterMapNodePrefabGroup> ShowTargets { get; set; } = [];
}

[SettingGroup]
public sealed class ChapterMapNodePrefabGroup
{
    /// <summary>The first one counts.</summary>
    public List<SceneObject> ShowTargets { get; set; } = [];
}
