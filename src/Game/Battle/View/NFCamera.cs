using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>
/// The fight's camera. It keeps both castles in view whatever the window's shape, looks from behind for the player on the right side, and shakes.
/// </summary>
public sealed partial class NFCamera : QelSingleton<NFCamera>
{
    // The background in its own pixels, its pixels per world unit, and the part that the reference screen shows.
    public const int BG_W = 1620;
    public const int BG_H = 900;
    public const int BG_PRE_UNIT = 37;
    public const int SHOW_W = 1334;
    public const int SHOW_H = 750;

    /// <summary>Largest displacement for each level of a shake, in world units.</summary>
    const float ShakeUnit = .3f;

    const float VibrationInterval = .49f;
    const float CloseHalfHeight = 11.5f;

    Transform? background;
    Vector3 backgroundScale;

    /// <summary>Parent of numbers, bars and other overlays. The interface's camera draws it, so its texts are never mirrored.</summary>
    public Canvas? canvas;

    /// <summary>Extra scale of the background at an aspect ratio of 2.16.</summary>
    public float changeSize = 1.2f;

    [RunTime] public Camera cam = null!;

    /// <summary>The view is mirrored.</summary>
    [RunTime] public bool revertImage;

    [RunTime] public bool shaking;
    [RunTime] public Routine? shakeTask;
    [RunTime] public int nowScreenShakeLevel;

    /// <summary>Where the camera returns after a shake.</summary>
    [RunTime] public Vector3 startPos;

    /// <summary>The visible world rectangle, shakes aside.</summary>
    [RunTime] public Area cameraRange;

    /// <summary>The window's width in hundredths of its height.</summary>
    static int Aspect => Math.Max(1, Screen.Width * 100 / Screen.Height);

    /// <summary>Whether a unit is seen facing right, as those do that fight on the left side of the screen.</summary>
    public static bool FacesRight(Transform unit) => Vector3.Dot(unit.Right, Camera.Main?.Transform.Right ?? Vector3.UnitX) > 0;

    /// <param name="revertImage">The player's hero is on the right team: the camera looks from behind, so that he is seen on the left.</param>
    public void MyStart(bool revertImage)
    {
        if (revertImage != this.revertImage)
        {
            Transform.SetLocalPosZ(-Transform.LocalPosition.Z);
            Transform.Turn(new(0, 180, 0));
        }
        this.revertImage = revertImage;
        if (canvas.IsLive() && ZUITool.instance is { } ui) canvas.Camera = ui.uiCamera;
        // Detached, they stand still while the camera shakes.
        Object.Child("Canvas")?.SetParent(null, keepWorld: true);
        if (Object.Child("BgPos") is { } scenery)
        {
            scenery.SetParent(null, keepWorld: true);
            background = scenery.Transform;
            backgroundScale = background.LocalScale;
        }
        SetCameraSize();
    }

    public void SetCameraSize()
    {
        cam.HalfHeight = Aspect switch
        {
            133 => 500f / BG_PRE_UNIT,
            <= 215 and var aspect => SHOW_W / 2f / BG_PRE_UNIT / aspect * 100,
            var aspect => BG_W / 2f / BG_PRE_UNIT / aspect * 100,
        };
        background.Live()?.LocalScale = backgroundScale * (Aspect == 216 ? changeSize : 1);
        var middle = (shaking ? startPos : Transform.Position).XY();
        cameraRange = Area.FromCorners(middle - cam.HalfSize, middle + cam.HalfSize);
    }

    /// <summary>Replaces the running shake, unless that one has a higher level.</summary>
    /// <param name="shakeAtte">Exponent of the decay: 1 is linear, more dies down sooner.</param>
    public void ScreenShake(int level, float time, float waitTime = 0, float shakeAtte = 1, bool vibrate = false)
    {
        if (nowScreenShakeLevel > level) return;
        StopScreenShake();
        startPos = Transform.Position;
        shaking = true;
        nowScreenShakeLevel = level;
        shakeTask = StartRoutine(Shake(level * ShakeUnit, time, waitTime, shakeAtte, vibrate));
    }

    public void StopScreenShake()
    {
        if (!shaking) return;
        shakeTask?.Stop();
        EndShake();
    }

    /// <summary>Moves to a place and zooms in.</summary>
    public void ChangePos(Vector3 targetPos, float time)
    {
        Transform.Tween(Prop.Position, targetPos, time);
        cam.Tween(Prop.HalfHeight, CloseHalfHeight, time);
    }

    protected override void OnWake()
    {
        base.OnWake();
        cam ??= Get<Camera>()!;
        if (ZUserData.instance?.fightType == GamePara.FIGHT_TYPE_NOVICE_FIRST) cam.Enabled = false;
    }

    protected override void OnEnable() => Screen.Resized += SetCameraSize;

    protected override void OnDisable() => Screen.Resized -= SetCameraSize;

    IEnumerator Shake(float amount, float time, float waitTime, float decay, bool vibrate)
    {
        if (waitTime > 0) yield return new WaitSeconds(waitTime);
        var sinceVibration = 0f;
        for (var left = time; left > 0; left -= Time.Delta)
        {
            Transform.Position = startPos + Rng.InSphere() * amount * MathF.Pow(left / time, decay);
            sinceVibration += Time.Delta;
            if (vibrate && sinceVibration >= VibrationInterval)
            {
                sinceVibration = 0;
                ZUITool.Vibrate(VibrateType.巨强);
            }
            yield return null;
        }
        EndShake();
    }

    void EndShake()
    {
        Transform.Position = startPos;
        shakeTask = null;
        shaking = false;
        nowScreenShakeLevel = 0;
    }
}
