/*
 * Two flags carry the cycle. The notice "ready" sets startRotate, and OnLateFrame then turns the
 * flywheel and bit. The request "shot" clears it and sets waitZhuangDan, which the Reload loop
 * picks up.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>The drill gun: it spins up from "ready" to the shot, and reloads two seconds after it.</summary>
public sealed class NFActionMount_02580Control : AnimatorMachineScript, ICastleStartOver, INFActionMountUIInitShow
{
    const float ReloadTime = 2, SpinUpTime = 1.5f;

    /// <summary>Degrees a second.</summary>
    public float maxRotateSpeed = 1080;

    Skeleton? rig;
    bool startRotate, waitZhuangDan;
    float currentRotateSpeed, nowAngle;

    public void CastleStartOver() => startRotate = false;

    public void UIInitShow() => PlayAnim_SetTrigger("zhuangdan");

    protected override void Begin()
    {
        rig ??= Object.FindBelow<Skeleton>();
        startRotate = false;
        waitZhuangDan = false;
        PlayAnim_SetTrigger("init");
        Run(Reload());
    }

    /// <summary>
    /// The flag is only ever raised here, so a later notice with another name doesn't stop the
    /// spin.
    /// </summary>
    protected override void Notice(string name, NFActionTree tree) => startRotate |= name == "ready";

    protected override void Requested(string animation)
    {
        if (animation != "shot") return;
        PlayAnim_SetTrigger("attack");
        waitZhuangDan = true;
        startRotate = false;
    }

    protected override void OnLateFrame()
    {
        if (!startRotate || !Life.Alive) return;
        // With the default of 1080 it gains 720 degrees a second each second, and so reaches full
        // speed from rest in 1.5 seconds.
        currentRotateSpeed = MathF.Min(maxRotateSpeed, currentRotateSpeed + maxRotateSpeed / SpinUpTime * Time.Delta);
        nowAngle = (nowAngle + currentRotateSpeed * Time.Delta) % 360;
        rig?.Bone("flywheel")?.Turn = -nowAngle;
        // The two pictures swap every quarter turn: 80 shows "bit", 100 "bit-b", 190 "bit" again.
        rig?.Slot("mtj_bit_1234")?.Forced = nowAngle % 180 < 90 ? "bit" : "bit-b";
    }

    IEnumerator Reload()
    {
        while (true)
        {
            yield return null;
            if (!waitZhuangDan) continue;
            // Cleared before the wait, so a shot during it raises the flag again and gets its own
            // reload afterwards.
            waitZhuangDan = false;
            yield return QelWaitTime.Wait(ReloadTime);
            PlayAnim_SetTrigger("zhuangdan");
        }
    }
}
