using System.Runtime.CompilerServices;
using static Keepfall.Game.BuffStateManager.ApplyUnitType;
using static Keepfall.Game.BuffStateManager.BuffStateType;

namespace Keepfall.Game;

/// <summary>The kinds of buff states and their fixed rules.</summary>
public sealed partial class BuffStateManager
{
    /// <summary>Trees name a kind by its number.</summary>
    public enum BuffStateType
    {
        流血 = 0,
        腐蚀 = 1,
        虚弱箭 = 2,
        制裁箭 = 3,
        减速_多层低效果 = 4,
        灼烧 = 5,
        单体干扰术 = 6,
        减速_一层高效果 = 7,
        叠毒 = 8,
        必定暴击 = 9,
        致盲 = 10,
    }

    [Flags]
    public enum ApplyUnitType
    {
        None = 0,
        Role = 1,
        Servant = 2,
        Arrow = 4,
        Stage = 8,
    }

    /// <param name="CreateBuffStateAction">Makes the behaviour object.</param>
    /// <param name="MaxLayer">An add beyond it renews the layer with the least time.</param>
    /// <param name="ShowLayer">The tip shows the number of layers.</param>
    /// <param name="ChangeUnit">A renewed layer takes the new buff unit; else it keeps its own and the new one is destroyed.</param>
    /// <param name="CanAddBuffUnitType">Who takes layers of this kind.</param>
    /// <param name="CanShowUnitType">Carriers on which the state is shown, updated and expired.</param>
    /// <param name="ZeroCountNeedUpdate">Keeps updating the state while it has no layers.</param>
    public sealed record BuffStateTypeAttribute(
        Func<IBuffStateAction> CreateBuffStateAction, int MaxLayer, bool ShowLayer = true, bool ChangeUnit = true,
        ApplyUnitType CanAddBuffUnitType = Role | Servant, ApplyUnitType CanShowUnitType = Role | Servant, bool ZeroCountNeedUpdate = false);

    public static readonly Dictionary<BuffStateType, BuffStateTypeAttribute> buffStateAttributeDic = new()
    {
        [流血] = new(() => new BuffState_Bleeding(), 5),
        [腐蚀] = new(() => new BuffState_Corrosion(), 3),
        [虚弱箭] = new(() => new BuffState_40011(), 100, ShowLayer: false),
        [制裁箭] = new(() => new BuffState_40013(), 1, ShowLayer: false, ChangeUnit: false),
        [减速_多层低效果] = new(() => new BuffState_SlowSpeed(), 5, CanAddBuffUnitType: Role | Servant | Arrow, ZeroCountNeedUpdate: true),
        [灼烧] = new(() => new BuffState_Burning(), 10, CanAddBuffUnitType: Role | Servant | Stage),
        [单体干扰术] = new(() => new BuffState_Interference(), 3, ChangeUnit: false, CanAddBuffUnitType: Servant, CanShowUnitType: Servant),
        [减速_一层高效果] = new(() => new BuffState_SlowSpeed_Single(), 1, CanAddBuffUnitType: Role | Servant | Arrow),
        [叠毒] = new(() => new BuffState_StackingPoison(), 5),
        [必定暴击] = new(() => new BuffState_MustStorm(), 1, ShowLayer: false, ChangeUnit: false,
            CanAddBuffUnitType: Servant | Arrow, CanShowUnitType: None),
        [致盲] = new(() => new BuffState_Blind(), 3, CanAddBuffUnitType: Role, CanShowUnitType: Role, ZeroCountNeedUpdate: true),
    };

    static BuffStateManager() => EndSetBuffStateAttDic();

    /// <summary>For patches, which may change the table here before anything reads it.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    public static void EndSetBuffStateAttDic()
    {
    }
}
