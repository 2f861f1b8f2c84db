namespace DOzazuDezuded;

/// <summary>Carries a scene's graph of tasks.</summary>
public sealed class SceneTaskItem : BaseVirtualItem, ITask;
