namespace Keepfall.Game;

/// <summary>Drives every time scale of a fight from one value, and darkens the scenery the slower it gets.</summary>
sealed class SlowMotion
{
    const float StepLength = .04f;

    readonly List<RoleBase> views;
    readonly List<Skeleton> skeletons;
    readonly List<StateAnimator> animators;
    readonly SpriteVisual mask;

    public SlowMotion(SceneObject fight)
    {
        views = fight.FindAllBelow<RoleBase>();
        skeletons = fight.FindAllBelow<Skeleton>();
        animators = fight.FindAllBelow<StateAnimator>();
        mask = new SceneObject("BlackMask", fight).Add<SpriteVisual>();
        mask.Sprite = BgLoad.sprite;
        mask.Color = Color.Clear;
        mask.Order = -2000;
    }

    /// <param name="speed">0 stands still, 1 is normal.</param>
    public void SetSpeed(float speed)
    {
        QelFixedUpdateManager.deltaTime = StepLength * speed;
        FrameSync.current?.newGuiderTimeScale = speed;
        QelFixedUpdateManager.current?.slowTimeRate = 1 + 9 * (1 - speed);
        foreach (var view in views) view.Live()?.TimeScale = speed;
        foreach (var skeleton in skeletons) skeleton.Live()?.Speed = speed;
        foreach (var animator in animators) animator.Live()?.Speed = speed;
        mask.Color = Color.Black.WithAlpha(1 - speed);
        if (GameWidget.instance?.winPs.Live() is not { Object.Active: true } win) return;
        foreach (var emitter in win.Object.FindAllBelow<Particles>()) emitter.PlaySpeed = speed;
    }
}
