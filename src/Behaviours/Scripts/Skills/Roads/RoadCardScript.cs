using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Base of the scripts that the trees of castle challenge cards call before and after they create their area.</summary>
public abstract class RoadCardScript : Component, IAddComponentToUnit
{
    protected const string CreatePosition = "生成位置";

    public void AddFromTree(NFActionTree tree, string[] para)
    {
        if (para[0] == "初始化") Place(tree, (tree.GetObjP("技能附带数据") as Hashtable).GetVal(CreatePosition, Vector3.Zero));
        else if (para[0] == "创建完成") Created(tree);
    }

    /// <summary>Tells the tree where to create the area.</summary>
    protected abstract void Place(NFActionTree tree, Vector3 aim);

    protected virtual void Created(NFActionTree tree) { }

    /// <summary>Copies a value of the tree to the area.</summary>
    protected static void HandOver<T>(NFActionTree tree, string key) => tree.GetP<NFUnitInfo>("创建的单位")?.unit?.SetP(key, tree.GetP<T>(key));
}
