/*
 * Holds an id that callers read through ID but can set through the IData<IID, int> view.
 */
namespace DOzazuDezuded;

public class Node<T> : INode, IData<IID, int>
{
    int id;

    public int ID => id;
    public T? Data { get; set; }
    public Action<object, int>? OnDataChange { get; set; }

    int IData<IID, int>.Data
    {
        get => id;
        set => id = value;
    }
}
