/*
 * Gives MonoFun static shortcuts that find or take a TextSizeAdapter, each passing its work as a
 * callback to MonoFun's generic helpers and returning their result.
 */
namespace Spare.Displays;

/// <summary>What <see cref="MonoFun"/> has for other parts, for a <see cref="TextSizeAdapter"/>.</summary>
public static class TextSizeFinders
{
    /// <summary>
    /// The receiver has no name, so these are called on the type, as in
    /// MonoFun.SetTextSizeAdapterText(adapter, "5").
    /// </summary>
    extension(MonoFun)
    {
        public static TextSizeAdapter? FindTextSizeAdapterAndDoAction(Node? transfm, string? strPath,
            Action<TextSizeAdapter>? callback) => MonoFun.FindTAndDoAction(transfm, strPath, callback);

        // A null text empties the label, since SetText turns it into "".
        public static TextSizeAdapter? FindTextSizeAdapterAnsSetText(Node? transfm, string? strPath,
            string? strText) =>
            MonoFun.FindTAndDoAction<TextSizeAdapter>(transfm, strPath, adapter => adapter.SetText(strText));

        public static TextSizeAdapter? SetTextSizeAdapterAndDoAction(TextSizeAdapter? myObject,
            Action<TextSizeAdapter>? callback) => MonoFun.SetTAndDoAction(myObject, callback);

        public static TextSizeAdapter? SetTextSizeAdapterText(TextSizeAdapter? myObject, string? strText) =>
            MonoFun.SetTAndDoAction(myObject, adapter => adapter.SetText(strText));
    }
}
