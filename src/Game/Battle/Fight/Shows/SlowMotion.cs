namespace Keepfall.Game;

/// <summary>Drives every time scale of a fight from one value, and darkens the scenery the slower it gets.</summary>
sealed class SlowMotion
{
    const float StepLength = .04f;

    readonly List<RoleBase> views;
    readonly List<Skeleton> skeletons;
    readonly List<StateAnimator> animators;
    readonly AddColorControl? scenery;

    public SlowMotion(SceneObject fight)
    {
        views = fight.FindAllBelow<RoleBase>();
        skeletons = fight.FindAllBelow<Skeleton>();
        animators = fight.FindAllBelow<StateAnimator>();
        scenery = World.Find<BgLoad>()?.Get<AddColorControl>();
        scenery?.InitDatas();
    }

    /// <summary>The step length is static, so it would outlast a fight that is left in slow motion.</summary>
    public static void RestoreClock() => QelFixedUpdateManager.deltaTime = StepLength;

    /// <param name="speed">0 stands still, 1 is normal.</param>
    public void SetSpeed(float speed)
    {
        QelFixedUpdateManager.deltaTime = StepLength * speed;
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
