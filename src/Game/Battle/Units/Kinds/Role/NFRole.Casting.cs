using System.Collections;
using System.Numerics;
using static Keepfall.Game.NFUnit.StatusType;

namespace Keepfall.Game;

/// <summary>How a hero casts: the gate with its costs, the cast itself, and the cast animation on both clients.</summary>
public sealed partial class NFRole
{
    // Values of a skill's fightCategories.
    const int IgnoresSkillBan = 100, IgnoresControl = 101, ControlSelf = 102;

    /// <summary>Logs why a cast is refused.</summary>
    public bool debugAttack;

    /// <summary>The living units of the last control-self cast; the next such cast destroys them.</summary>
    readonly List<NFUnitInfo> currentControlSelfUnif = [];

    QelEvent<NFCreateUnitEvent>? ListenCreateUnit;

    /// <summary>Raised with the skill id of every cast.</summary>
    public event QelEvent<int>? ClickSkill;

    /// <summary>Casts a skill if nothing forbids it, and pays for it. A refused cast changes nothing.</summary>
    public override void Attack(NFSkillInfo skillInfo, Vector2 target, bool autoSkill = false, float storage = 0, Hashtable? data = null)
    {
        if (GamePara.NoBallisticShoot && skillInfo.id == attackSkillId) return;
        if (Refusal(skillInfo) is { } reason)
        {
            if (debugAttack) Log.Info(reason);
            return;
        }
        var normal = IsNormalAttack(skillInfo.id);
        var big = skillInfo.id == bigSkillId;
        if (big && SkinSound("hero_bigskill") is { Length: > 0 } voice) ZSoundTool.PlayHeroSound(voice, type: ZSoundTool.SoundType.ui);

        var cooledEarly = normal && GetStatusP<float>(IMMEDIATELYCOOLING) < NFFight.Chance;
        skillInfo.nowCdTime = QelFixedUpdateManager.time + (cooledEarly ? .5f : skillInfo.cd);
        if (GetStatusP<float>(CONTCONENERGY) >= NFFight.Chance) energy -= Math.Max(0, skillInfo.cost + skillInfo.otherCost);
        if (skillInfo.category == AngerCategory) anger = 0;
        else anger += GamePara.AngerRate * skillInfo.cost * GetStatusP<float>(ANGERRATE);
        if (GetStatusP<float>(CONTINUOUSRELEASE) > 1 + NFFight.Chance) WaitAttack(skillInfo, target, autoSkill, storage, data);
        if (!normal && FightType != GamePara.FIGHT_TYPE_SIMPLE_PVE) NFFightSync.current?.AddSkillData(id, skillInfo.id);

        Attack(target, skillInfo, autoSkill, storage, data);
        if (skillInfo.back == 1 && !big && !normal) trans?.ResetJumpTime();
    }

    /// <summary>Casts a skill without checks or costs.</summary>
    public void Attack(Vector2 target, NFSkillInfo skillInfo, bool autoSkill = false, float storage = 0, Hashtable? data = null)
    {
        if (UseSkillHandlers is { } handlers)
        {
            var use = NFUseSkillEvent.Create(this, AttPos.Position.XY(), target, skillInfo, 1, autoSkill, storage, data);
            foreach (var handler in Delegate.EnumerateInvocationList(handlers))
            {
                try
                {
                    handler(use);
                }
                catch (Exception e)
                {
                    Log.Error($"{team?.type},释放技能(OnUseSkill事件)报错:\r\n{e}");
                }
            }
            ClickSkill?.Invoke(skillInfo.id);
            publicCooling = publicCoolingMax = skillInfo.publiccooling;
        }
        if (!skillInfo.startSound.IsNullOrEmpty()) ZSoundTool.PlaySound(skillInfo.startSound, ZSoundTool.SoundType.fight);
        if (!skillInfo.startEffect.IsNullOrEmpty()) this.StartQelTask(WaitPlayEffect(skillInfo, target));
        if (IsNormalAttack(skillInfo.id)) return;
        if (IsControlled) ZUITool.Vibrate(skillInfo.id == bigSkillId ? VibrateType.较强 : VibrateType.微弱);
        PlayAnimSync(NFCastSkillEvent.Create(this, skillInfo, (target - AttPos.Position.XY()).WithZ(), loop: false), noSync: false);
    }

    /// <summary>Plays a cast's animation and shows the skill's name, on both clients.</summary>
    /// <param name="noSync">The event comes from the relay.</param>
    public void PlayAnimSync(NFCastSkillEvent nFCastSkillEvent, bool noSync)
    {
        var skillId = nFCastSkillEvent.skillID;
        if (IsNormalAttack(skillId)) return;
        if (!noSync && FightType != GamePara.FIGHT_TYPE_SIMPLE_PVE && NFFightSync.current is { } sync)
        {
            sync.AddCastSkillSync(nFCastSkillEvent);
            return;
        }
        if (nFCastSkillEvent.nfSkillInfo?.fightCategories.Contains(ControlSelf) == true) ReplaceControlledUnits(skillId);
        if (GamePara.GetSkillConfig(skillId, canNull: true) is not { } row) return;
        if (skillId != bigSkillId)
        {
            ShowCastText(row.GetVal("name", "")!, height: .95f, fontAddSize: 4);
            ShowCastText($"{GetSkillLevel(skillId, unitLevel)}级", height: .55f, fontAddSize: -2);
        }
        if (row.GetVal("action", "") is { Length: > 0 } action) PlayAnim(action, nFCastSkillEvent.angle, nFCastSkillEvent.loop, isStop: false, 1);
    }

    bool IsNormalAttack(int skillId) => skillId == 0 || skillId == attackSkillId;

    /// <summary>The first reason that forbids the cast; null when there is none.</summary>
    string? Refusal(NFSkillInfo skill)
    {
        var normal = IsNormalAttack(skill.id);
        var big = skill.id == bigSkillId;
        var unstoppable = skill.fightCategories.Contains(IgnoresControl);
        if (resurrecting) return "复活中则禁止攻击";
        if (publicCooling > 0) return "公共冷却时间大于0";
        if (skill.nowCdTime >= QelFixedUpdateManager.time) return "技能cd中";
        if (energy < skill.cost + skill.otherCost) return "能量不足";
        if (IsSealed(GetSkillInfoIndex(skill))) return "被封印了";
        if (!unstoppable && (Is(FROZEN) || Is(FELL) || Is(VERTIGO) || Is(STOPLOGIC))) return "冰冻状态||倒地||眩晕";
        if (normal && Is(CANTATTACK)) return "禁止普攻";
        if (!normal && !big && Is(CANTSKILL) && !unstoppable && !skill.fightCategories.Contains(IgnoresSkillBan)) return "禁止技能";
        if (big && Is(CANTBIGSKILL)) return "禁止大招";
        return skill.category == AngerCategory && anger < GamePara.needAnger ? "怒气不足" : null;
    }

    bool Is(StatusType status) => GetStatusP<bool>(status);

    /// <summary>Repeats a cast for free once the skill's tree has finished this turn.</summary>
    void WaitAttack(NFSkillInfo skill, Vector2 target, bool autoSkill, float storage, Hashtable? data)
    {
        OnTreeSkillStart += Started;

        void Started(NFSkillStartEvent start)
        {
            if (start.skillID != skill.id.ToString()) return;
            OnTreeSkillStart -= Started;
            start.nfActoinTree!.OnTreeTurnEnd += TurnEnded;
        }

        void TurnEnded(NFTreeTurnEndEvent end)
        {
            end.tree.OnTreeTurnEnd -= TurnEnded;
            this.StartQelTask(IWaitAttack(skill, target, autoSkill, storage, data));
        }
    }

    IEnumerator IWaitAttack(NFSkillInfo skill, Vector2 target, bool autoSkill, float storage, Hashtable? data)
    {
        yield return null;
        yield return null;
        while (publicCooling > 0) yield return null;
        Attack(target, skill, autoSkill, storage, data);
    }

    IEnumerator WaitPlayEffect(NFSkillInfo skill, Vector2 target)
    {
        if (skill.leadtime > 0) yield return QelWaitTime.Wait(skill.leadtime);
        var angle = GetAngle(target, 1);
        var effect = EffectManager.current?.CreateEffect(skill.startEffect!, AttPos.Position, Roll(angle), AttPos, suffix: SkinSuffix);
        if (effect is null || team?.type != TeamType.Right) yield break;
        effect.Transform.LocalScale = effect.Transform.LocalScale.SetX(-1);
        effect.Transform.Rotation = Roll(-angle);

        static Quaternion Roll(float degrees) => Quaternion.CreateFromAxisAngle(Vector3.UnitZ, float.DegreesToRadians(degrees));
    }

    /// <param name="height">World units of the canvas above the health bar; less near the upper edge of the screen.</param>
    void ShowCastText(string text, float height, int fontAddSize)
    {
        // A name has up to five characters.
        const float TopMargin = 2.7f, SideMargin = 1.05f, AboveHead = .35f;
        if (NFCamera.current?.canvas is not { } canvas) return;
        HarmNumberManager.current?.ShowNums(text, canvas.Transform, Place(), NumColor.text, scale: 1.8f, fontAddSize: fontAddSize).Follow = Place;

        Vector3 Place()
        {
            var at = TrasformTool.WorldPostionToCanvas((harmPos ?? Transform).Position, canvas);
            var screen = canvas.Object.Rect.WorldRectByAnchor();
            at.X = Math.Clamp(at.X, screen.X + SideMargin, screen.Max.X - SideMargin);
            at.Y = Math.Min(at.Y + AboveHead, screen.Max.Y - TopMargin) + height;
            return at;
        }
    }

    void NFRole_OnBaseCreateUnit(NFCreateUnitEvent target) => ListenCreateUnit?.Invoke(target);

    /// <summary>Destroys the units of the last control-self cast and starts collecting those of this one.</summary>
    void ReplaceControlledUnits(int skillId)
    {
        foreach (var record in currentControlSelfUnif.ToArray())
            if (!NFUnitInfoTools.CheckNoneOrDes(record)) record.unit!.MyDestroy(NFDestroyEvent.OfItself(record.unit));
        currentControlSelfUnif.Clear();
        ListenCreateUnit = creation =>
        {
            if (creation.createUnit is not { destroyed: false, unit: { } unit } record || record.info?.GetVal("depend", 0) != skillId) return;
            currentControlSelfUnif.Add(record);
            unit.OnMyDestroy += Forget;

            void Forget(NFDestroyEvent? _)
            {
                unit.OnMyDestroy -= Forget;
                // A unit of an earlier cast that ends late must not silence the listener of the current one.
                if (currentControlSelfUnif.Remove(record) && currentControlSelfUnif.Count == 0) ListenCreateUnit = null;
            }
        };
    }
}
