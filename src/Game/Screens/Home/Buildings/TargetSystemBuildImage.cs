namespace Keepfall.Game;

/// <summary>The place of one building in the scenery. It holds the view of the building's level.</summary>
public sealed class TargetSystemBuildImage : Component
{
    public MainSystemType currentType;

    int currentSkeletonIndex;
    MWTSSkeletonController? currentSkeletonController;

    public bool IsOutdated => MWTargetSystemContrller.GetBuildSpriteStringName(currentType) != currentSkeletonIndex;

    public void Load()
    {
        if (IsOutdated)
        {
            currentSkeletonController?.Object.Destroy();
            MakeView();
        }
        currentSkeletonController!.SetUnlock(MWTargetSystemContrller.BuildUnlockStatus(currentType));
    }

    /// <summary>Cross-fades to the new level's view, if it has another one.</summary>
    public void LoadUpGrade()
    {
        if (!IsOutdated) return;
        currentSkeletonController?.SetFade(show: false);
        MakeView().SetFade(show: true);
    }

    public void PlayEffect() => currentSkeletonController?.PlayEffect(currentType);

    MWTSSkeletonController MakeView()
    {
        currentSkeletonIndex = MWTargetSystemContrller.GetBuildSpriteStringName(currentType);
        return currentSkeletonController = MWTargetSystemContrller.CreateView(currentType, currentSkeletonIndex, Object);
    }
}
