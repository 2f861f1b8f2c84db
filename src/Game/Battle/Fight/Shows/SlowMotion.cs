namespace Keepfall.Game;

/// <summary>Drives every time scale of a fight from one value, and darkens the scenery the slower it gets.</summary>
sealed class SlowMotion
{
    readonly List<RoleBase> views;
    readonly List<Skeleton> skeletons;
    readonly List<StateAnimator> animators;
    readonly AddColorControl? scenery;

    /// <param name="darkens">Whether the scenery darkens with the speed.</param>
    public SlowMotion(SceneObject fight, bool darkens = true)
    {
        views = fight.FindAllBelow<RoleBase>();
        skeletons = fight.FindAllBelow<Skeleton>();
        animators = fight.FindAllBelow<StateAnimator>();
        if (!darkens) return;
        scenery = World.Find<BgLoad>()?.Get<AddColorControl>();
        scenery?.InitDatas();
    }

    /// <summary>Call it when the fight closes: the step length is static, so the next fight would start in slow motion.</summary>
    public static void RestoreClock() => QelFixedUpdateManager.deltaTime = QelFixedUpdateManager.StepLength;

    /// <param name="speed">0 stands still, 1 is normal.</param>
    public void SetSpeed(float speed)
    {
        QelFixedUpdateManager.deltaTime = QelFixedUpdateManager.StepLength * speed;
        FrameSync.current?.newGuiderTimeScale = speed;
        QelFixedUpdateManager.current?.slowTimeRate = 1 + 9 * (1 - speed);
        foreach (var view in views) view.Live()?.TimeScale = speed;
        foreach (var skeleton in skeletons) skeleton.Live()?.Speed = speed;
        foreach (var animator in animators) animator.Live()?.Speed = speed;
        scenery?.Color = new(speed, speed, speed);
        if (GameWidget.instance?.winPs.Live() is not { Object.Active: true } win) return;
        foreach (var emitter in win.Object.FindAllBelow<Particles>()) emitter.PlaySpeed = speed;
    }
}
