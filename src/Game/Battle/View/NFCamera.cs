using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>
/// The camera of the fight. It shows a fixed width of the scenery whatever the window's shape, from the other side for a player on the
/// right, and shakes with heavy blows.
/// </summary>
public sealed class NFCamera : QelSingleton<NFCamera>
{
    // The scenery in its own pixels, and how much of it the game's own picture shows.
    public const int BG_W = 1620;
    public const int BG_H = 900;
    public const int BG_PRE_UNIT = 37;
    public const int SHOW_W = 1334;
    public const int SHOW_H = 750;

    const float ShakeUnit = .3f;
    const float CloseHalfHeight = 11.5f;

    /// <summary>Where numbers, bars and other marks over the fight lie.</summary>
    public Canvas? canvas;

    /// <summary>How much larger the scenery gets on the widest phones.</summary>
    public float changeSize = 1.2f;

    [RunTime] public Camera cam = null!;
    [RunTime] public bool revertImage;
    [RunTime] public bool shaking;
    [RunTime] public Routine? shakeTask;
    [RunTime] public int nowScreenShakeLevel;
    [RunTime] public Vector3 startPos;

    /// <summary>What can be seen of the world when nothing shakes.</summary>
    [RunTime] public Area cameraRange;

    protected override void OnWake()
    {
        base.OnWake();
        cam ??= Get<Camera>()!;
    }

    protected override void OnEnable() => Screen.Resized += Fit;

    protected override void OnDisable() => Screen.Resized -= Fit;

    /// <param name="revertImage">The player's own hero fights on the right: he sees it all from behind, himself on the left.</param>
    public void MyStart(bool revertImage)
    {
        if (revertImage != this.revertImage)
        {
            Transform.LocalPosition = Transform.LocalPosition with { Z = -Transform.LocalPosition.Z };
            Transform.Turn(new(0, 180, 0));
        }
        this.revertImage = revertImage;
        if (canvas.IsLive() && ZUITool.instance is { } ui) canvas.Camera = ui.uiCamera;
        Fit();
        if (Object.Child("BgPos") is not { } scenery) return;
        scenery.SetParent(null, keepWorld: true);
        if (Shape == 216) scenery.Transform.LocalScale *= changeSize;
    }

    public void SetCameraSize() => cam.HalfHeight = Shape switch
    {
        <= 133 => 500f / BG_PRE_UNIT,
        <= 215 and var a => SHOW_W / 2f / BG_PRE_UNIT / a * 100,
        var a => BG_W / 2f / BG_PRE_UNIT / a * 100,
    };

    /// <summary>Whether a unit is seen facing right, as all do that fight on the left side of the screen.</summary>
    public static bool FacesRight(Transform unit) => Vector3.Dot(unit.Right, Camera.Main?.Transform.Right ?? Vector3.UnitX) > 0;

    /// <summary>A weaker shake than the running one changes nothing.</summary>
    /// <param name="shakeAtte">How fast it gets weaker: 1 evenly, more sooner.</param>
    /// <param name="vibrate">For devices that can.</param>
    public void ScreenShake(int level, float time, float waitTime = 0, float shakeAtte = 1, bool vibrate = false)
    {
        if (nowScreenShakeLevel > level) return;
        StopScreenShake();
        startPos = Transform.Position;
        (shaking, nowScreenShakeLevel) = (true, level);
        shakeTask = StartRoutine(Shake(level * ShakeUnit, time, waitTime, shakeAtte));
    }

    public void StopScreenShake()
    {
        if (!shaking) return;
        shakeTask?.Stop();
        EndShake();
    }

    /// <summary>Goes nearer to a place.</summary>
    public void ChangePos(Vector3 targetPos, float time)
    {
        Transform.Tween(Prop.Position, targetPos, time);
        cam.Tween(Prop.HalfHeight, CloseHalfHeight, time);
    }

    static int Shape => Screen.Width * 100 / Screen.Height;

    void Fit()
    {
        SetCameraSize();
        Vector2 a = cam.ViewportToWorld(Vector2.Zero).XY(), b = cam.ViewportToWorld(Vector2.One).XY();
        cameraRange = Area.FromCorners(Vector2.Min(a, b), Vector2.Max(a, b));
    }

    IEnumerator Shake(float strength, float time, float waitTime, float fading)
    {
        if (waitTime > 0) yield return new WaitSeconds(waitTime);
        for (var left = time; left > 0; left -= Time.Delta)
        {
            Transform.Position = startPos + Rng.InSphere() * strength * MathF.Pow(left / time, fading);
            yield return null;
        }
        EndShake();
    }

    void EndShake()
    {
        Transform.Position = startPos;
        (shakeTask, shaking, nowScreenShakeLevel) = (null, false, 0);
    }
}
